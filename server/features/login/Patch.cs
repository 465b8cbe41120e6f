namespace Server.Features.Login;

/// <summary>Tells clients where to play and where to get the tables. They ask before anybody is logged in.</summary>
public sealed class Patch : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.OnAnyone("Patch/RequestPatchInfo", request =>
        {
            request.Tell("CONNECT_DATA", new ConnectData { state = VersionState.Service, GameServerUrl = request.Server.Url });
            TellResources(request);
        });
        table.OnAnyone("Public/RequestResourcesInfo", TellResources);
        table.OnAnyone("R3/CheckGameVersion", _ => { });
    }

    static void TellResources(Request request)
    {
        request.Tell("RESOURCES_URL", $"{request.Server.Url}/{LocalServer.ResourcePath}");
        request.Tell("RESOURCES_KEY", request.Server.Tables?.Key ?? "");
    }
}
