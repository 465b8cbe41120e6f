namespace Game.Match.Cutscene;

/// <summary>Lies over the scenes: their captions, and the way past them.</summary>
public sealed class UICutscenePanel : UIPanelActivity, IBackable
{
    public UIDialog Dialog = null!;

    /// <summary>Seconds of a caption whose time can't be read.</summary>
    const float UsualTime = 2.2f;

    /// <summary>The scenes call it by name, with the key of a text and, behind a comma, for how long it stands.</summary>
    public void ShowCaption(string param)
    {
        if (param.Split(',', 2, StringSplitOptions.TrimEntries) is [var key, var time])
            Dialog.OrNull()?.Show(StringTable.Instance.GetItem(key), float.TryParse(time, CultureInfo.InvariantCulture, out var seconds) ? seconds : UsualTime);
        else
            Dialog.OrNull()?.Show(StringTable.Instance.GetItem(param));
    }

    public void Skip() => GameManager.GetGameMode<CutsceneMode>()?.Skip();

    public bool Back()
    {
        Skip();
        return true;
    }
}
