namespace Game.Platform.Login;

/// <summary>The account that the player wants to link has a game already: he may change to it.</summary>
public sealed class UIGameHistoryFoundPopup : UIPopupActivity
{
    public static readonly IntentKey<int> LEVEL = new();
    public static readonly IntentKey<string> USER_NAME = new();

    /// <summary>Its text has places for the level and the name of the other player.</summary>
    public UILabelHelper labelUserData = null!;

    public override void OnCreate(Intent it)
    {
        labelUserData.DoRefresh([it.Get(LEVEL), it.Get(USER_NAME) ?? ""]);
        SetOnOK(it);
        SetOnCancel(it);
    }
}
