namespace Game.Features.Gym.Sparring;

/// <summary>Two boxers spar: one gets into form for his own matches, the other for those who challenge him. Which form it is shows afterwards.</summary>
public sealed class SPRBuffReadyPanel : UIPanelActivity
{
    int _attacker, _defender;

    public UISparringCorner _attacks = null!, _defends = null!;
    public UICustomButton _free = null!;
    public UIPriceItem _paid = null!, _longer = null!;
    public SceneObject _film = null!;

    /// <summary>In place of the yellow one for two who are in form, since it would cost them that.</summary>
    public UIPriceItem _again = null!;

    readonly SparringCharacterController _rounds = new();

    static int Price => (int)ConstantTable.Instance[ConstantsType.SparringStartCostValue];

    static int LongerPrice => (int)ConstantTable.Instance[ConstantsType.SparringBuff_ExtendCostValue];

    static PlayerAccountData? Player => AccountDataManager.UserData;

    static List<int> Boxers => Player?.CharacterDataDict.Keys.Order().ToList() ?? [];

    public override void OnEnter()
    {
        base.OnEnter();
        (_attacker, _defender) = (SPRBuffManager.AttackBuffCharacterID, SPRBuffManager.DefenceBuffCharacterID);
        Refresh();
        _rounds.Begin(_attacker, _defender);
    }

    public override void Refresh()
    {
        base.Refresh();
        var canChoose = Boxers.Count > 2;
        _attacks.Show(_attacker, SparringBuffType.Attack, canChoose || Boxers.Count == 2);
        _defends.Show(_defender, SparringBuffType.Defense, canChoose);

        var isFree = SPRBuffManager.UseFreeSparring();
        var isInForm = _attacks.IsInForm || _defends.IsInForm;
        (_paid.sceneObject.active, _again.sceneObject.active) = (!isFree && !isInForm, !isFree && isInForm);
        (_free.sceneObject.active, _film.active) = (isFree, AdManager.instance.Offer(SPRBuffManager.Film, !isFree && SPRBuffManager.IsAdReady()));
        _paid.SetPrice(AssetType.GymPoint, Price);
        _again.SetPrice(AssetType.GymPoint, Price);
        _longer.IsEnabled = isInForm;
        _longer.SetPrice(RewardTypes.REWARD_CASH, LongerPrice, "Scene_Sparring_NoForm");
    }

    public override void OnExit()
    {
        _rounds.End();
        base.OnExit();
    }

    /// <summary>Whoever looks at something else meanwhile finds the same two. Who had nobody to spar with may have hired somebody.</summary>
    public override IBackup Backup() => new Chosen(_attacker, _defender);

    public override void Restore(IBackup? backup)
    {
        base.Restore(backup);
        if (backup is not Chosen { Defender: > 0 } chosen || chosen == new Chosen(_attacker, _defender))
            return;

        (_attacker, _defender) = (chosen.Attacker, chosen.Defender);
        Change();
    }

    public void OnClickAttackNext() => ChooseAttacker(1);

    public void OnClickAttackPrev() => ChooseAttacker(-1);

    public void OnClickDefenceNext() => ChooseDefender(1);

    public void OnClickDefencePrev() => ChooseDefender(-1);

    public void OnClickFree() => Spar(new() { IsFree = true });

    public void OnClickPaid() => HealthClubManager.CheckGymPointHaveEnough(Price, () => Spar(new() { IsTicket = true }));

    /// <summary>The player has watched the film to its end.</summary>
    public void OnAdReward() => Spar(new() { AdID = SPRBuffManager.adData?.ID ?? 0 });

    public void OnClickLonger() => ResourceShortage.CheckHardCurrency(LongerPrice, () => SPRBuffService.RequestUpdateSparingSkillTime(_attacker, _defender, _ => After()));

    public void OnClickRateList() => UIPopupUtil.ShowPopup(SPRBuffListInfoPopup.Name);

    protected override void Created()
    {
        base.Created();
        _attacks._time.Finished += Refresh;
        _defends._time.Finished += Refresh;
    }

    /// <summary>With two boxers they change places.</summary>
    void ChooseAttacker(int step)
    {
        if (Boxers.Count == 2)
            (_attacker, _defender) = (_defender, _attacker);
        else
            _attacker = Next(_attacker, _defender, step);
        Change();
    }

    void ChooseDefender(int step)
    {
        _defender = Next(_defender, _attacker, step);
        Change();
    }

    static int Next(int current, int other, int step)
    {
        var free = Boxers.FindAll(id => id != other);
        return free[(free.IndexOf(current) + step + free.Count) % free.Count];
    }

    void Change()
    {
        Refresh();
        _rounds.Begin(_attacker, _defender);
    }

    void Spar(SparringRequestInfo info)
    {
        (info.AttackCharacterID, info.DefenceCharacterID) = (_attacker, _defender);
        SPRBuffService.RequestAcquireSparingSkill(info, result =>
        {
            After();
            if (!result.isSuccess || isGone)
                return;

            (SPRBuffManager.AttackBuffCharacterID, SPRBuffManager.DefenceBuffCharacterID) = (_attacker, _defender);
            GameManager.Goto(GameSceneType.HealthClubSparringResult, new()
            {
                { SPRBuffResultPanel.ATTACKSIDE_CHARACTER_ID, _attacker }, { SPRBuffResultPanel.DEFENCESIDE_CHARACTER_ID, _defender },
            });
        });
    }

    void After()
    {
        if (!isGone)
            Refresh();
    }

    sealed record Chosen(int Attacker, int Defender) : IBackup;
}
