namespace Server;

/// <summary>A small record that the client leaves with the server.</summary>
public sealed class CustomData : IFeature
{
    const string Key = "SAVED_CUSTOM_DATA";

    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_requestSetUserCustomData, request =>
        request.Account.Change<SavedRecord>().Saved = request.Get<SavedChoice>(Key));

    /// <summary>It comes back as text. A player who never sent one gets none, and so sends it.</summary>
    public void AddGameData(Request request)
    {
        if (request.Account.Get<SavedRecord>().Saved is { } saved)
            request.Tell(Key, JsonMapper.ToJson(saved));
    }
}

public sealed class SavedRecord
{
    [JsonAttrib] public SavedChoice? Saved { get; set; }
}

/// <summary>What the player answered when asked about tracking.</summary>
public sealed class SavedChoice
{
}
