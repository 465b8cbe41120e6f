namespace Game.Features.Gym;

/// <summary>Says why a level is not high enough, and which one it is.</summary>
public sealed class UILevelPopup : UIPopupActivity
{
    public static readonly IntentKey<string> LEVEL = new();

    public UILabel _contents = null!, _level = null!;

    public static void Show(string contents, string level) => UIPopupUtil.ShowPopup("LevelPopup", new() { { CONTENTS, contents }, { LEVEL, level } });

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        _contents.text = it.Get(CONTENTS) ?? "";
        _level.text = it.Get(LEVEL) ?? "";
    }

    public override void OnClose()
    {
    }
}
