package com.quimbelsarnix.webdata;

import com.facebook.react.modules.network.CustomClientBuilder;
import java.io.IOException;
import okhttp3.Interceptor;
import okhttp3.MediaType;
import okhttp3.OkHttpClient;
import okhttp3.Request;
import okhttp3.RequestBody;
import okhttp3.Response;
import okio.BufferedSink;

/** Prepares the HTTP client for requests that move money and carry a session. */
final class SafeRequests implements CustomClientBuilder {
  @Override
  public void apply(OkHttpClient.Builder client) {
    // Answers tell balances, and would stay on the phone after a sign-out.
    client.cache(null);
    client.addInterceptor(SafeRequests::sendOnce);
    client.addNetworkInterceptor(SafeRequests::keepSession);
  }

  /** Whatever has a one-shot body is not sent again when a connection breaks: the first may have been carried out. */
  private static Response sendOnce(Interceptor.Chain chain) throws IOException {
    Request request = chain.request();
    String method = request.method();
    if (method.equals("GET") || method.equals("HEAD")) return chain.proceed(request);
    RequestBody body = request.body() == null ? RequestBody.create(new byte[0]) : request.body();
    return chain.proceed(request.newBuilder().method(method, new OneShotBody(body)).build());
  }

  /** A server may lead on to a foreign host, which has no business with the session. */
  private static Response keepSession(Interceptor.Chain chain) throws IOException {
    Request request = chain.request();
    String askedHost = chain.call().request().url().host();
    if (request.url().host().equals(askedHost)) return chain.proceed(request);
    Request.Builder foreign = request.newBuilder();
    for (String name : new String[] {"access-token", "client", "uid", "x-user-id"}) foreign.removeHeader(name);
    return chain.proceed(foreign.build());
  }

  private static final class OneShotBody extends RequestBody {
    private final RequestBody body;

    OneShotBody(RequestBody body) {
      this.body = body;
    }

    @Override
    public boolean isOneShot() {
      return true;
    }

    @Override
    public MediaType contentType() {
      return body.contentType();
    }

    @Override
    public long contentLength() throws IOException {
      return body.contentLength();
    }

    @Override
    public void writeTo(BufferedSink sink) throws IOException {
      body.writeTo(sink);
    }
  }
}
