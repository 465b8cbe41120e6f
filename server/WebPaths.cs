using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>
/// What lies at the server's paths. Each answer reads the call itself: for one with parameters of its own the framework would compile code, at
/// every start and while the player waits.
/// </summary>
static class WebPaths
{
    public static void Get(this WebApplication web, string path, Func<HttpContext, IResult> answer) => web.MapGet(path, call => answer(call).ExecuteAsync(call));

    /// <summary>A part of the path: {name}.</summary>
    public static string Part(this HttpContext call, string name) => $"{call.Request.RouteValues[name]}";

    /// <summary>What stands behind the question mark; none for what nobody said.</summary>
    public static string? Said(this HttpContext call, string name) => call.Request.Query[name];
}
