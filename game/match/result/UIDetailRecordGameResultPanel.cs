namespace Game.Match.Result;

/// <summary>The result that also compares how both fought: matches against opponents of the tables end here.</summary>
public sealed class UIDetailRecordGameResultPanel : UIMatchResult
{
    /// <summary>One record of both boxers.</summary>
    public sealed class Detail : SceneComponent
    {
        public UILabel left = null!, right = null!;
        public ProgressBar leftBar = null!, rightBar = null!;

        public void Set(int own, int other) => Show($"{own:N0}", $"{other:N0}", own, other);

        /// <summary>Successes out of tries.</summary>
        public void Set(int own, int ownTries, int other, int otherTries) => Show($"{own}/{ownTries}", $"{other}/{otherTries}", own, other);

        void Show(string own, string other, float ownValue, float otherValue)
        {
            (left.text, right.text) = (own, other);
            var most = Math.Max(1, Math.Max(ownValue, otherValue));
            (leftBar.value, rightBar.value) = (ownValue / most, otherValue / most);
        }
    }

    public Detail damage = null!, megaPunch = null!, jabs = null!, heavies = null!;

    /// <summary>What the opponent asked for besides a victory.</summary>
    public SceneObject mission = null!, missionDone = null!;
    public UILabel missionLabel = null!, missionReward = null!;

    /// <summary>Opens what the match was judged by.</summary>
    public SceneObject detailsButton = null!;

    /// <summary>For the loser: the way to stronger gear.</summary>
    public SceneObject _anchorBottomLeft = null!;

    /// <summary>For the winner: the way to the next opponent.</summary>
    public SceneObject anotherButton = null!;

    /// <summary>Who waits now that this one is beaten.</summary>
    public SceneObject nextObject = null!;
    public UILabel nextLabel = null!;

    protected override void ResultUI()
    {
        if (Own is { } own && Other is { } other)
        {
            damage.Set(Damage(own), Damage(other));
            megaPunch.Set((int)own.megapunchAttackDamage, (int)other.megapunchAttackDamage);
            jabs.Set(own.jabSuccessCount, own.jabSuccessCount + own.jabFailuresCount, other.jabSuccessCount, other.jabSuccessCount + other.jabFailuresCount);
            heavies.Set(Heavy(own), Heavy(own) + HeavyMisses(own), Heavy(other), Heavy(other) + HeavyMisses(other));
        }
        base.ResultUI();
        detailsButton.active = matchResult != null;
        _anchorBottomLeft.active = !GameManager.isPlayerWin && GameSceneManager.IsOpen(nameof(GameSceneType.GearEnterMode));
        anotherButton.active = GameManager.isPlayerWin && GameManager.match?.another != null;
        ShowMission();
        ArcadeNotify();
    }

    public void OnClickRecordDetails() => UIPopupUtil.ShowPopup(UIMatchDetailResultPopup.NAME, new() { { UIMatchDetailResultPopup.MATCH_RESULT, matchResult } });

    /// <summary>Back from there is the lobby.</summary>
    public void OnClickGotoGear()
    {
        GameManager.QuitGame();
        GameManager.ForceBack(GameSceneType.GearEnterMode);
    }

    /// <summary>The same.</summary>
    public void OnClickAnother()
    {
        var next = GameManager.match?.another;
        GameManager.QuitGame();
        if (next is { } scene)
            GameManager.ForceBack(scene);
    }

    void ShowMission()
    {
        mission.active = Npc.selectedMission != null;
        if (Npc.selectedMission is not { } wish)
            return;

        missionLabel.text = Text(wish.DescStringID, wish.MissionValue);
        var reward = matchResult?.MISSION_CLEAR_REWARD;
        missionDone.active = reward != null;
        missionReward.text = reward != null ? new CommonReward(reward).GetRewardText(null) : "";
    }

    /// <summary>A decision in the arcade is lost whoever led, and the player should know why.</summary>
    void ArcadeNotify()
    {
        if (GameManager.matchType == MatchType.ARCADE && !GameManager.isPlayerWin && Own is { isKoDown: false, isSurrender: false })
            endTimeLabel.SetTextWithId("Scene_AracdeMatchResult_NotAllowTkoWin");
        var next = isFirstClear && GameManager.isPlayerWin ? ArcadeProgressManager.instance.unlockOpponent : null;
        nextObject.active = next != null;
        if (next != null)
            nextLabel.text = Text("Scene_AracdeMatchResult_Next", StringTable.Instance.GetItem(next.Name));
    }

    static int Damage(GameResultAttribute record) =>
        (int)record.megapunchAttackDamage + (int)record.jabAttackDamage + (int)record.hookAttackDamage + (int)record.uppercutAttackDamage;

    static int Heavy(GameResultAttribute record) => record.hookSuccessCount + record.uppercutSuccessCount;

    static int HeavyMisses(GameResultAttribute record) => record.hookFailuresCount + record.uppercutFailuresCount;
}
