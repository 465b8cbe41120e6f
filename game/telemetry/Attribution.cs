/*
 * Carries eight texts about where a player came from, and AddTo writes them into a JSON body. Each
 * key is the property's own name, so renaming a property also changes the key sent.
 */
namespace Game.Telemetry;

/// <summary>Which campaign brought the player, as the attribution service tells it.</summary>
public sealed record Attribution(
    string TrackerToken, string TrackerName, string Network, string Campaign, string Adgroup, string Creative, string ClickLabel, string Adid)
{
    public void AddTo(JsonData body)
    {
        body[nameof(TrackerToken)] = TrackerToken;
        body[nameof(TrackerName)] = TrackerName;
        body[nameof(Network)] = Network;
        body[nameof(Campaign)] = Campaign;
        body[nameof(Adgroup)] = Adgroup;
        body[nameof(Creative)] = Creative;
        body[nameof(ClickLabel)] = ClickLabel;
        body[nameof(Adid)] = Adid;
    }
}
