namespace Game.App.Buses;

/// <summary>The buttons that others want to hear of.</summary>
public enum eOutGameEventButtonType
{
    None = -1, League, Decision_Menu, Max,
}
