namespace Game.Match;

/// <summary>Stopping a match, and giving it up.</summary>
public abstract partial class FightMode
{
    /// <summary>Nothing to stop yet, or nothing any more. A pause that is used up says so.</summary>
    public bool IsBackButtonDisabled() =>
        GameManager.CheckShowCanNotPauseToast() || GameManager.paused || isLoading || GameManager.CheckRoundState(RoundState.Invalid)
        || isPlayingKOEffect || isPlayingPreGameResult || GameManager.sceneManager is not { isDone: true };

    /// <summary>The back key stops the match and asks.</summary>
    public override bool Back()
    {
        if (IsBackButtonDisabled())
            return false;

        if (pauses == PauseRule.Never)
        {
            AskToGiveUp();
            return true;
        }

        GameManager.Pause();
        ShowQuitPopup();
        return true;
    }

    /// <summary>For a match that goes on meanwhile.</summary>
    public static void AskToGiveUp() => UIPopupUtil.ShowPopup("GiveUpPopup", new() { { UIPopupActivity.ON_OK, (OnClickAction)GiveUpUnlessDecided } });

    /// <summary>What a knock-out has decided behind the question stands.</summary>
    static void GiveUpUnlessDecided()
    {
        if (GameManager.match is not { isPlayingKOEffect: true })
            GameManager.ForceForgiveGame();
    }

    public virtual void ShowQuitPopup()
    {
        if (GameManager.sceneManager is { isDone: true })
            UIPopupUtil.ShowPausedPopup(StringTable.Instance.GetItem("Popup_Quit_Button_Giveup"), OnQuitPopupOk, OnQuitPopupCancel, false, null);
    }

    public virtual void OnQuitPopupOk() => GameManager.ForceForgiveGame();

    public virtual void OnQuitPopupCancel() => GameManager.Resume(GameManager.rounding);
}
