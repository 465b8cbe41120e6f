namespace Game.Features.Bosses.Fight.Hud;

/// <summary>How firmly the boss stands. Who slips his blows wears it down; without it he is open for a while, and it is hidden.</summary>
public sealed class UIPosture : SceneComponent
{
    readonly InGameEars _ears = new();
    Character? _target;

    public SceneObject anchorMain = null!;
    public PictureWidget gageSprite = null!;
    public UILabel gageLabel = null!;

    /// <summary>Glows at the end of the gauge.</summary>
    public Transform gageFx = null!;

    /// <summary>Units from empty to full.</summary>
    public float gageFxHeight = 154;

    public void Init(Character? target)
    {
        _target = target;
        anchorMain.active = true;
        Refresh();
        _ears.Clear();
        _ears.On<eInGameEvent.OnUpdatePostureValue>(_ => Refresh());
        _ears.On<eInGameEvent.OnGroggyStateChange>(e =>
        {
            if (e.Boxer == _target && e.Boxer.isBossCharacter)
                anchorMain.active = e.Now < GroggyState.Dangerous;
        });
        _ears.On<eInGameEvent.OnDown>(_ => anchorMain.active = false);
    }

    public void Refresh()
    {
        var share = _target.OrNull()?.postureSystem?.postureGagePercent ?? 0;
        gageLabel.text = ((int)MathF.Ceiling(share * 100)).ToString(CultureInfo.InvariantCulture);
        gageSprite.fillAmount = share;
        RepositionFx(share);
    }

    public void RepositionFx(float percent)
    {
        gageFx.localPosition = new(gageFxHeight * (percent - 0.5f), 0, 0);
        gageFx.sceneObject.active = percent is >= 0.02f and <= 0.98f;
    }

    protected override void Destroyed() => _ears.Clear();
}

/// <summary>One phase of the boss that is still to be won.</summary>
public sealed class UIBossCharacterItem : SceneComponent
{
    public SceneObject[] enableObjects = [], disableObjects = [];

    public void Set(bool isEnable)
    {
        enableObjects.SafeSetActives(isEnable);
        disableObjects.SafeSetActives(!isEnable);
    }
}

/// <summary>One boxer of the player's team.</summary>
public sealed class UIPlayerCharacterItem : SceneComponent
{
    /// <summary>Over him once he has gone down.</summary>
    public SceneObject disableObjects = null!;
    public UISprite charIcon = null!;

    public void InitUI(int charId)
    {
        disableObjects.active = false;
        charIcon.SetPortrait(charId);
    }

    public void SetEnable(bool isTrue) => disableObjects.active = !isTrue;
}
