namespace Game.Features.Gym;

/// <summary>Says why nothing more can be learned, and the level that it stands at.</summary>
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
}
