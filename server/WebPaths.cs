using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;

namespace Server;

/// <summary>
/// What lies at the server's paths. Each answer reads the call itself: for one with parameters of its own the framework would compile code, at
/// every start and while the player waits.
/// </summary>
static class WebPaths
{
    public static void Get(this WebApplication web, string path, Func<HttpContext, IResult> answer) => web.MapGet(path, call => call.InTurn(() => answer(call)));

    /// <summary>Answers when it is the caller's turn (<see cref="Visitors"/>). However slowly he sends or listens, that holds up nobody.</summary>
    public static async Task InTurn(this HttpContext call, Func<IResult> answer)
    {
        IResult found;
        using (var turn = await call.RequestServices.GetRequiredService<Visitors>().Turn(call))
            found = turn.IsAcquired ? answer() : Results.StatusCode(StatusCodes.Status429TooManyRequests);
        await found.ExecuteAsync(call);
    }

    /// <summary>A part of the path: {name}.</summary>
    public static string Part(this HttpContext call, string name) => $"{call.Request.RouteValues[name]}";

    /// <summary>What stands behind the question mark; none for what nobody said.</summary>
    public static string? Said(this HttpContext call, string name) => call.Request.Query[name];
}
