using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>What the maker's service platform answers beside the game: whether the game runs, notices, and pages to read.</summary>
static class Service
{
    public static void AddTo(WebApplication web, GameServer game)
    {
        web.Get("/API/GetServiceInfo.aspx", _ => Results.Json(new Dictionary<string, string>
        {
            ["Code"] = game.Service switch { ServiceState.Update => "2", _ => "0" },
            ["Msg"] = "",
        }));
        web.Get("/api/baseinfo", _ => Results.Json(new Dictionary<string, object>
        {
            ["Code"] = 0, ["Message"] = "",
            ["Data"] = new Dictionary<string, object>
            {
                ["LastestStamp"] = game.Look(accounts => NoticeBoard.NewestOf(accounts, game.Options)),
                ["Lobby"] = NoticeBoard.IsUrgent(game.Options),
                ["LobbyStamp"] = NoticeBoard.UrgentOf(game.Options),
            },
        }));
        web.Get("/list", call => Page(NoticeBoard.WriteUrgent(game.Options) + game.Look(accounts => NoticeBoard.Write(accounts, call.Said("lang")))));
        web.Get("/lobbylist", _ => Page(NoticeBoard.WriteUrgent(game.Options)));
        foreach (var path in new[] { "/helpdesk", "/gamereview" })
            web.Get(path, call => Page(Pages.Read("help", call.Said("lang"))));
    }

    static IResult Page(string? text) => Results.Content(text, "text/html; charset=utf-8");
}
