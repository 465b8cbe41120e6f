using Game.Match.Hud;

namespace Game.Features.Matches.Tag;

/// <summary>Over the ring of a tag match: the bench, the score, and a button that calls the next one in while the boxer rages.</summary>
public sealed class UITagMatchRoundPanel : UIRoundPanel
{
    const string TagKey = "Skill";

    /// <summary>Seconds of a round in which nobody changes any more.</summary>
    const float LastChange = 1;

    bool _isRaging;

    public UITagCharacterIcon[] tagCharactersIcon = [];
    public UICustomButton tagButton = null!;

    /// <summary>Who would come.</summary>
    public UISprite tagButton_Icon = null!;
    public UILabel score_label = null!, order_label = null!;

    static TagMatchFightMode? Match => GameManager.match as TagMatchFightMode;

    static Character? Player => GameManager.player.OrNull();

    public override void OnEnter()
    {
        _isRaging = false;
        base.OnEnter();
        UpdateTagUI();
    }

    public override void OnBoxerChanged(bool isPlayer)
    {
        base.OnBoxerChanged(isPlayer);
        if (isPlayer)
            _isRaging = false;
        UpdateTagUI();
    }

    /// <summary>It costs the mega punch, so it needs what that needs.</summary>
    public void TagMegaPunchClick()
    {
        if (Match is { } match && CanTag(match))
            match.TagCharacter();
        InputManager.OnButtonPressed();
    }

    protected override void OnRage(Character sender)
    {
        base.OnRage(sender);
        SetReady(sender, true);
    }

    protected override void OnRageEnd(Character sender)
    {
        base.OnRageEnd(sender);
        SetReady(sender, false);
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (Match is not { } match || !GameManager.playing)
            return;

        for (var i = 0; i < tagCharactersIcon.Length; i++)
            tagCharactersIcon[i].Refresh(match.TagCharacters.ElementAtOrDefault(i));
        score_label.SetTextWithId("Scene_TagMatchFightMode_Score", [match.TotalScore]);
        if (NamedButtons.Down(TagKey))
            TagMegaPunchClick();
    }

    void SetReady(Character sender, bool isReady)
    {
        if (!GameManager.IsPlayer(sender))
            return;

        _isRaging = isReady;
        UpdateTagUI();
    }

    void UpdateTagUI()
    {
        var next = Match?.NextCharacter();
        tagButton.sceneObject.active = _isRaging && next != null;
        tagButton_Icon.SetPortrait(next?.BoxerId ?? 0);
        order_label.SetTextWithId("Scene_TagMatchFightMode_Order", [Match?.EnemyOrder ?? 1]);
        foreach (var icon in tagCharactersIcon)
            icon.SetTurn(next);
    }

    bool CanTag(TagMatchFightMode match) => _isRaging && !match.isChanging && !match.IsLastCharacter() && GameManager.rounding && GameTime.leftRoundTime >= LastChange
        && Player is { isDown: false, IsPlayingMegaPunch: false, isClinching: false, isGroggy: false } && GameManager.enemy.OrNull() is not { IsPlayingMegaPunch: true };
}

/// <summary>One who waits on the bench, and what he has by now.</summary>
public sealed class UITagCharacterIcon : SceneComponent
{
    TagWaitRecovery? _boxer;

    public UISprite icon = null!;
    public UILabel characterName = null!, state = null!;

    /// <summary>What he has, over what he will have after a rest.</summary>
    public ProgressBar dpSlider = null!, hpSlider = null!;
    public SceneObject goTurn = null!;

    public void SetTurn(TagWaitRecovery? next) => goTurn.active = next != null && next == _boxer;

    public void Refresh(TagWaitRecovery? boxer)
    {
        if (boxer != _boxer || boxer == null)
        {
            _boxer = boxer;
            sceneObject.active = boxer != null;
            icon.SetPortrait(boxer?.BoxerId ?? 0);
            characterName.text = boxer == null ? "" : StringTable.Instance.GetItem($"Common_FACE_Name_{boxer.BoxerId}");
            if (boxer != null)
                (sceneObject.Get<Widget>()!.alpha, hpSlider.value) = (boxer.isDown ? 0.5f : 1, boxer.isDown ? 0 : boxer.curHP / boxer.maxHP);
        }
        if (boxer == null)
            return;

        dpSlider.value = boxer.curDP / boxer.maxHP;
        state.text = boxer.isDown ? StringTable.Instance.GetItem("Scene_KnockoutInfo_Down")
            : StringTable.Instance.Format("Scene_KnockoutInfo_Health", (int)MathF.Round(100 * boxer.curDP / boxer.maxHP)) ?? "";
    }
}
