namespace Game.Features.Gear.Results;

/// <summary>Lies over the scene in which gear becomes more than it was, and hands it the gear. A click goes straight to the result.</summary>
public sealed class UIGearGradeUpEffectPanel : UIPanelActivity, IBackable
{
    Intent _context = [];

    public SceneObject _flash = null!;

    static IEnumerable<CallGearGradeUpPopup> Callers =>
        (GameManager.sceneManager?.GetTargetObjects(TargetTag.NPC) ?? []).Select(node => node.Get<CallGearGradeUpPopup>()).OfType<CallGearGradeUpPopup>();

    public override void HandleContext(Intent it) => _context = it;

    public override void OnEnter()
    {
        base.OnEnter();
        _flash.active = false;
        GearBoxer.Look();
        GameManager.onSceneChangeEnd += OnSceneChangeEnd;
    }

    public override void OnExit()
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        AccountDataManager.InitViewCharacter();
        base.OnExit();
    }

    public void OnClickSkip()
    {
        foreach (var caller in Callers)
            caller.Skip();
    }

    /// <summary>The way back would lead to a piece that is gone.</summary>
    public bool Back()
    {
        OnClickSkip();
        return true;
    }

    public void Flash()
    {
        _flash.active = false;
        _flash.active = true;
    }

    void OnSceneChangeEnd(GameSceneData scene)
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        foreach (var caller in Callers)
            caller.SetPopupData(_context);
    }
}
