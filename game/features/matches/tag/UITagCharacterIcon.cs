namespace Game.Features.Matches.Tag;

/// <summary>One who waits on the bench, and what he has by now.</summary>
public sealed class UITagCharacterIcon : SceneComponent
{
    /// <summary>Seconds in which his bars go and come again.</summary>
    const float Blink = 0.3f;

    TagWaitRecovery? _boxer;

    /// <summary>Who sits there; and who comes to sit there.</summary>
    public TagMatchPart.TagMatchCharacterActionUI icon = null!, iconNext = null!;
    public UILabel characterName = null!, state = null!;

    /// <summary>His bars.</summary>
    public Widget goHp = null!;

    /// <summary>What he has, over what he will have after a rest.</summary>
    public ProgressBar dpSlider = null!, hpSlider = null!;

    /// <summary>He is the next one; he may come now; and he has just left the ring.</summary>
    public SceneObject goTurn = null!, goTurnFx = null!, goHpFx = null!;

    public void SetActive(bool isShown) => sceneObject.active = isShown;

    public void UpdateUI(TagWaitRecovery boxer, bool turn)
    {
        _boxer = boxer;
        SetActive(true);
        SetTurn(turn);
        icon.SetCharacterIcon(boxer.BoxerId);
        icon.SetDown(boxer.isDown);
        iconNext.RewindTween();
        characterName.text = StringTable.Instance.GetItem($"Common_FACE_Name_{boxer.BoxerId}");
        hpSlider.value = boxer.isDown ? 0 : boxer.curHP / boxer.maxHP;
        UpdateDp();
    }

    public void SetTurn(bool isNext) => goTurn.active = isNext;

    public void SetTurnRage(bool isReady) => goTurnFx.active = isReady;

    /// <summary>On the bench he recovers.</summary>
    public void UpdateDp()
    {
        if (_boxer is not { } boxer)
            return;

        dpSlider.value = boxer.curDP / boxer.maxHP;
        state.text = boxer.isDown ? StringTable.Instance.GetItem("Scene_KnockoutInfo_Down")
            : StringTable.Instance.Format("Scene_KnockoutInfo_Health", (int)MathF.Round(100 * boxer.curDP / boxer.maxHP)) ?? "";
    }

    /// <summary>Somebody else sits down.</summary>
    public void SetNextIcon(TagWaitRecovery boxer)
    {
        iconNext.SetCharacterIcon(boxer.BoxerId);
        iconNext.SetDown(boxer.isDown);
        iconNext.PlayTween();
        goHpFx.active = true;
        HpTweenPlay();
    }

    void HpTweenPlay()
    {
        Tweens.KillAll(goHp);
        goHp.alpha = 1;
        Tweens.Fade(goHp, 0, Blink).onComplete = () => Tweens.Fade(goHp, 1, Blink);
    }
}
