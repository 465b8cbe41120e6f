using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>What the maker's service platform answers beside the game: whether the game runs, notices, and pages to read.</summary>
static class Service
{
    /// <summary>Grows with each new notice on the page "news".</summary>
    const long NewestNotice = 1;

    public static void AddTo(WebApplication web, GameServer game)
    {
        web.MapGet("/API/GetServiceInfo.aspx", () => Results.Json(new Dictionary<string, string>
        {
            ["Code"] = game.Service switch { ServiceState.Update => "2", _ => "0" },
            ["Msg"] = "",
        }));
        web.MapGet("/api/baseinfo", () => Results.Json(new Dictionary<string, object>
        {
            ["Code"] = 0, ["Message"] = "", ["Data"] = new Dictionary<string, object> { ["LastestStamp"] = NewestNotice, ["Lobby"] = false },
        }));
        foreach (var (path, page) in new[] { ("/list", "news"), ("/lobbylist", "news"), ("/helpdesk", "help"), ("/gamereview", "help") })
            web.MapGet(path, () => Results.Content(Pages.Read(page), "text/html; charset=utf-8"));
    }
}
