namespace Game.Match.Cutscene;

/// <summary>Lies over the scenes: their captions, and the way past them.</summary>
public sealed class UICutscenePanel : UIPanelActivity, IBackable
{
    public UIDialog Dialog = null!;

    /// <summary>The scenes call it by name.</summary>
    public void ShowCaption(string param) => Dialog.OrNull()?.Show(StringTable.Instance.GetItem(param));

    public void Skip() => GameManager.GetGameMode<CutsceneMode>()?.Skip();

    public bool Back()
    {
        Skip();
        return true;
    }
}
