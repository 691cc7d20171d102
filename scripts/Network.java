package kr.nuvico.app;

import com.facebook.react.modules.network.OkHttpClientProvider;
import java.io.IOException;
import java.net.Inet6Address;
import java.net.InetAddress;
import java.net.UnknownHostException;
import java.util.ArrayList;
import java.util.Collections;
import java.util.Comparator;
import java.util.List;
import java.util.concurrent.TimeUnit;
import okhttp3.ConnectionPool;
import okhttp3.Dns;
import okhttp3.Interceptor;
import okhttp3.MediaType;
import okhttp3.OkHttpClient;
import okhttp3.Protocol;
import okhttp3.Request;
import okhttp3.RequestBody;
import okhttp3.Response;
import okio.BufferedSink;

/** How the app asks its server and loads photos. */
final class Network {
  static OkHttpClient makeClient() {
    return OkHttpClientProvider.createClientBuilder()
        // With HTTP/2 all requests share one connection, and no time limit closes it: once it had died, nothing
        // would get through for a quarter of an hour, and a review on its way would not even fail.
        .protocols(Collections.singletonList(Protocol.HTTP_1_1))
        // A connection that has rested for longer may have died unseen, in a tunnel or with the Wi-Fi. Many servers
        // close one after five seconds, and what is sent over it just then gets lost.
        .connectionPool(new ConnectionPool(5, 4, TimeUnit.SECONDS))
        // Photos have no other time limit.
        .connectTimeout(10, TimeUnit.SECONDS)
        .readTimeout(10, TimeUnit.SECONDS)
        .dns(Network::findAddresses)
        .addInterceptor(Network::send)
        .build();
  }

  /** IPv4 first: some Wi-Fi leads IPv6 nowhere, and a request would wait there until its time is up. */
  private static List<InetAddress> findAddresses(String host) throws UnknownHostException {
    List<InetAddress> addresses = new ArrayList<>(Dns.SYSTEM.lookup(host));
    addresses.sort(Comparator.comparing(Inet6Address.class::isInstance));
    return addresses;
  }

  private static Response send(Interceptor.Chain chain) throws IOException {
    Request request = chain.request();
    RequestBody body = request.body();
    if (body == null) return chain.proceed(request);
    return chain
        .withReadTimeout(0, TimeUnit.SECONDS) // the app says how long it waits for an answer
        .proceed(request.newBuilder().method(request.method(), new SentOnce(body)).build());
  }

  /** What a request carries. Where only the answer was lost, the network library would send it again by itself. */
  private static final class SentOnce extends RequestBody {
    private final RequestBody body;

    SentOnce(RequestBody body) {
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
