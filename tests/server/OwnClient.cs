using System.Net.Http;

namespace Server.Tests;

/// <summary>Reaches the servers of these tests also where a developer sits behind a proxy.</summary>
sealed class OwnClient() : HttpClient(new SocketsHttpHandler { UseProxy = false });
