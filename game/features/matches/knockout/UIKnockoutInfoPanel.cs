namespace Game.Features.Matches.Knockout;

/// <summary>A run as it stands: how far it came, what it has cost, and who is next.</summary>
public sealed class UIKnockoutInfoPanel : UIPanelActivity
{
    /// <summary>Clips of whoever waits for his match, and of one who was beaten.</summary>
    public string[] animations = ["Lobby", "Idle"], koAnimations = ["Exhausted", "Defeat"];

    public UIKnockoutProgress progress = null!;
    public UIKnockoutMyRankingInfo myRankingInfo = null!;

    /// <summary>The boxers of the run, and the places that are left.</summary>
    public UIKnockoutCharacterInfo[] characterInfos = [];
    public UICustomButton nextButton = null!, characterSelectButton = null!;

    /// <summary>Who waits; a question mark before somebody was drawn.</summary>
    public UILabel opponentName = null!, matchNumber = null!, words = null!;
    public UISprite portrait = null!;
    public UILabelHelper gain = null!;

    static KnockoutManager Run => KnockoutManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        Run.RequestPlayerInfo(() =>
        {
            if (isGone)
                return;

            // The player stood here when the week ended.
            if (!Run.IsKnockoutButtonEnabled)
            {
                Run.ShowChangeKnockoutInfoPopup();
                return;
            }

            RefreshCharacterState();
            Run.UpdateRanking(ShowRanking);
        });
    }

    public override void Refresh() => RefreshCharacterState();

    /// <summary>A run that began at midnight has no rules yet. They come first: whoever steps in draws the first opponent by them.</summary>
    public void OnClickSelectCharacter() => Run.SetChallenge(() =>
        UIPopupUtil.ShowPopup(UIKnockoutCharacterSelectPopup.NAME, new() { { UIPopupActivity.ON_OK, (OnClickAction)RefreshCharacterState } }));

    public void OnClickNextButton() => Run.SetChallenge(() => Run.RequestMatchInfo(MoveWaitMode));

    static void MoveWaitMode() => GameManager.ChangeGameMode(GameType.KnockoutWaitMode);

    /// <summary>Since the last look the day's free run may have begun by itself. Then there is nothing to be bought.</summary>
    public void OnClickRetryButton() => Run.RequestPlayerInfo(() =>
    {
        if (isGone)
            return;

        RefreshCharacterState();
        if (Run.HasFought)
            UIPopupUtil.ShowPopup(UIKnockoutAgainPopup.NAME);
        else
            Run.SetChallenge(RefreshCharacterState);
    });

    public void OnClickSeasonRewardInfo() => UIPopupUtil.ShowPopup(UIKnockoutInfoSeasonRewardPopup.NAME);

    /// <summary>Only to read, once they are chosen.</summary>
    public void OnClickRules()
    {
        if (Run.IsFinishSetting)
            UIPopupUtil.ShowPopup(UIKnockoutChallengePopup.NAME, new() { { UIKnockoutChallengePopup.INTENT_KEY_SHOW_BUTTON, false } });
        else
            Run.SetChallenge(RefreshCharacterState);
    }

    void RefreshCharacterState()
    {
        if (isGone)
            return;

        progress.SetState(Run.groupIdx, Run.OpIdx, Run.TodayMaxOpIdx);
        var used = Run.UsedBoxers.ToList();
        for (var i = 0; i < characterInfos.Length; i++)
            characterInfos[i].SetCharacterInfo(used.ElementAtOrDefault(i), canBeFilled: i < used.Count + Run.ContinueCount);
        InitPlayerModel();

        // Somebody has to step in before anybody can fight.
        characterSelectButton.sceneObject.active = Run.CharacterSelectEnabled;
        nextButton.sceneObject.active = !Run.CharacterSelectEnabled;
        nextButton.isEnabled = Run.MatchEnabled;
        nextButton.SetDisableToastStringID(Run.MatchButtonDisableId);
        matchNumber.SetTextWithId("Scene_KnockoutInfo_Place", [Math.Min(Run.OpIdx, Constants.instance.KnockoutOppoGroupCount), Constants.instance.KnockoutOppoGroupCount]);
        gain.SetTextWithId(Run.IsUnrecoverable ? "Scene_KnockoutInfo_GainNothing" : "Scene_KnockoutInfo_Gain");
        ShowRanking();
        ShowOpponent(null);
        if (Run.MatchEnabled)
            Run.RequestMatchInfo(() =>
            {
                if (!isGone)
                    ShowOpponent(Run.opponent);
            });
    }

    /// <param name="opponent">None where nobody waits, and until the server has said who does.</param>
    void ShowOpponent(BasePlayerData? opponent)
    {
        var why = Run.CharacterSelectEnabled ? "Scene_KnockoutInfo_WhoFights" : "Scene_KnockoutInfo_Over";
        portrait.SetPortrait(opponent);
        portrait.sceneObject.active = opponent != null;
        opponentName.text = opponent?.Name ?? (Run.MatchEnabled ? "" : StringTable.Instance.GetItem(why));
        words.text = opponent?.Reply ?? (Run.MatchEnabled ? "" : StringTable.Instance.GetItem($"{why}_Desc"));
    }

    void ShowRanking()
    {
        if (!isGone)
            myRankingInfo.SetMyRankingInfo(Run.myRankingInfo);
    }

    /// <summary>The boxer of the run stands there, as he feels.</summary>
    void InitPlayerModel()
    {
        if (Run.CurrentCharacterID > 0)
            AccountDataManager.InitViewCharacter(Run.CurrentCharacterID);
        GameManager.player.OrNull()?.Idle([.. Run.IsCurrentCharacterKO ? koAnimations : animations]);
    }
}

/// <summary>The opponents of a run from the first to the last, with the gifts on the way.</summary>
public sealed class UIKnockoutProgress : SceneComponent
{
    /// <summary>So many are seen at once: those around the one who waits.</summary>
    public UIKnockoutProgressCell[] cells = [];

    /// <summary>Behind them, as far as the run came.</summary>
    public ProgressBar done = null!;

    public void SetState(int groupIdx, int opIdx, int clearedOpIdx)
    {
        const int Before = 6;
        var count = Constants.instance.KnockoutOppoGroupCount;
        var first = Math.Clamp(opIdx - Before, 1, Math.Max(1, count - cells.Length + 1));
        for (var i = 0; i < cells.Length; i++)
            cells[i].SetOpponent(first + i, opIdx, clearedOpIdx);
        done.value = Math.Clamp((opIdx - first) / (float)(cells.Length - 1), 0, 1);
    }
}

/// <summary>An opponent of the run: beaten, waiting or still to come.</summary>
public sealed class UIKnockoutProgressCell : SceneComponent
{
    public SceneObject clear = null!, on = null!, toggleIsRewarded = null!, reward = null!;
    public UILabel number = null!, labelAmount = null!;
    public UISprite rewardIcon = null!;

    public void SetOpponent(int opponent, int current, int best)
    {
        number.text = $"{opponent}";
        SetReward(KnockOutGameTable.Instance.GetKoutData(opponent));
        SetState(isClear: opponent <= best, isOn: opponent == current, isProgressed: opponent < current);
    }

    /// <param name="isClear">He was beaten today, in this run or in another.</param>
    /// <param name="isProgressed">He was beaten in this one.</param>
    void SetState(bool isClear, bool isOn, bool isProgressed) => (clear.active, on.active, toggleIsRewarded.active) = (isProgressed, isOn, isClear && reward.active);

    /// <summary>Some of them pay a gift, once a day.</summary>
    void SetReward(KnockOutGameData? stageData)
    {
        var gift = stageData?.intervalRewards?.FirstOrDefault();
        reward.active = gift != null;
        if (gift == null)
            return;
        rewardIcon.SetSprite(gift.GetIconName());
        labelAmount.text = $"{gift.VALUE:N0}";
    }
}

/// <summary>Where the player stands in the week, and what his best run brings.</summary>
public sealed class UIKnockoutMyRankingInfo : SceneComponent
{
    public UILabel todayRank = null!, highScore = null!;
    public UILabel? todayScore;
    public UICustomButton? retryBtn;
    public UIArcadeRewardContainer? rewards;

    public void SetMyRankingInfo(KnockOutMyRankingInfo? info)
    {
        var run = KnockoutManager.instance;
        highScore.text = run.TodayMaxScore > 0 ? $"{run.TodayMaxScore:N0}" : "-";
        rewards?.Set(run.TodayMaxScore > 0 ? KnockOutGameTable.Instance.GetRewardItem(run.TodayMaxScore) : []);
        retryBtn?.isEnabled = run.HasFought;
        todayScore?.text = $"{run.CurrentScore:N0}";
        todayRank.text = info is { TODAY_RANK: > 0 } ? StringTable.Instance.GetRankingString($"{info.TODAY_RANK}") : "-";
    }
}

/// <summary>A boxer of the run with what he has left, or a place for one who has not stepped in yet.</summary>
public sealed class UIKnockoutCharacterInfo : SceneComponent
{
    public UILabel characterName = null!, dpValue = null!, totalStat = null!;

    /// <summary>His form of the day, with more words for whoever points at it.</summary>
    public UILabel buffDesc = null!;
    public UICommonToolTipHelper buffObject = null!;
    public UISprite portrait = null!;
    public ProgressBar dpGauge = null!, hyperGauge = null!;
    public SceneObject current = null!;

    /// <param name="canBeFilled">The player has a boxer for a free place.</param>
    public void SetCharacterInfo(KnockOutGameInfo? characterInfo, bool canBeFilled)
    {
        var ratio = characterInfo == null ? 0 : RatioOf(characterInfo);
        sceneObject.Get<Widget>()!.alpha = characterInfo is { current_dp: < 1 } ? 0.5f : 1;
        current.active = characterInfo != null && characterInfo.character_id == KnockoutManager.instance.CurrentCharacterID;
        portrait.sceneObject.active = characterInfo != null;
        portrait.SetPortrait(characterInfo?.character_id ?? 0);
        characterName.text = StringTable.Instance.GetItem(characterInfo == null ? "Scene_KnockoutInfo_FreePlace" : $"Common_FACE_Name_{characterInfo.character_id}");
        totalStat.text = characterInfo != null && AccountDataManager.UserData is { } player ? $"{UIStatsPopup.GetUITotalValue(player.StatSystem, characterInfo.character_id):N0}" : "";
        ShowForm(characterInfo == null ? null : KnockoutManager.GetBuffData(characterInfo.character_id));
        (dpGauge.value, hyperGauge.value) = (ratio, characterInfo == null ? 0 : characterInfo.current_rp / 100f);
        dpValue.text = characterInfo == null ? canBeFilled ? "" : StringTable.Instance.GetItem("Scene_KnockoutInfo_NoBoxer")
            : characterInfo.current_dp < 1 ? StringTable.Instance.GetItem("Scene_KnockoutInfo_Down")
            : StringTable.Instance.Format("Scene_KnockoutInfo_Health", (int)MathF.Round(ratio * 100)) ?? "";
    }

    void ShowForm(KnockoutBuffData? form)
    {
        buffObject.sceneObject.active = form != null;
        buffDesc.text = StringTable.Instance.Format("Popup_Knockout_KOChallenge_Icon_Value", form?.buffValue ?? 0) ?? "";
        buffObject.CONVERT_DESC = _ => StringTable.Instance.Format(form?.buffDesc ?? "", form?.buffValue ?? 0) ?? "";
    }

    /// <summary>What is left of all that he can have.</summary>
    public static float RatioOf(KnockOutGameInfo info) => AccountDataManager.UserData?.StatSystem.GetMaxHP(info.character_id) is > 0 and var most ? Math.Min(info.current_dp / (float)most, 1) : 1;
}
