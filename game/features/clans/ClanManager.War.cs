namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>The duel with another clan that runs, or the last one.</summary>
    public ClanWarInfo? clanWarInfo { get; private set; }

    /// <summary>With what the player defends in duels; none before it was asked for.</summary>
    public ClanWarDefenceInfo? clanWarDefenceInfo { get; private set; }

    /// <summary>The members of both clans in their order: those of the first that <see cref="clanWarInfo"/> names, and of the second.</summary>
    public List<ClanWarStageInfo> warStageInfoList1 { get; private set; } = [];

    public List<ClanWarStageInfo> warStageInfoList2 { get; private set; } = [];

    /// <summary>Who beat whom.</summary>
    public List<ClanWarBattleLogInfo> clanWarBattleLogList { get; private set; } = [];

    /// <summary>Whom the player has attacked.</summary>
    public List<long> warStageAttackTargetList { get; private set; } = [];

    /// <summary>What the clan has in stock for its fights, and what the other one has.</summary>
    public ClanInventory? myClanInventory { get; private set; }

    public ClanInventory? opponentClanInventory { get; private set; }

    public ClanWarStageInfo? selectedWarStageInfo { get; private set; }

    /// <summary>The boxer of the member whom the player is about to attack.</summary>
    public MatchUserProfile? currentWarTargetProfile { get; private set; }

    /// <summary>What his last attack brought; 0 once he has read it.</summary>
    public int AcquiredWinPoint { get; set; }

    /// <summary>Sides as the player sees them.</summary>
    public List<ClanWarStageInfo> OwnWarStages => IsSecond ? warStageInfoList2 : warStageInfoList1;

    public List<ClanWarStageInfo> WarStages => IsSecond ? warStageInfoList1 : warStageInfoList2;

    /// <summary>With whom the duel is.</summary>
    public string OtherWarClan => (IsSecond ? clanWarInfo?.ClanName1 : clanWarInfo?.ClanName2) ?? "";

    public int WarAttacksLeft => GetMyClanWarStageInfo() is { } own ? GameCustomTable.Instance.GetClanWarMaxAttackCount() - own.AttackCount : 0;

    /// <summary>As each answer tells it: attacks that he has left in a duel of his clan, whoever asked for it. 0 without any.</summary>
    public int DuelAttacks { get; private set; }

    /// <summary>A duel is known, whatever it has come to.</summary>
    public bool IsClanMatch => GetClanWarState() != ClanState.Invalid;

    bool IsSecond => clanWarInfo != null && isMyClan(clanWarInfo.ClanIdx2);

    public ClanState GetClanWarState() => clanWarInfo is not { } duel ? ClanState.Invalid
        : CommonUtil.UTCNow > duel.EndDate ? ClanState.End
        : CommonUtil.UTCNow < duel.StartDate ? ClanState.Ready : ClanState.Start;

    /// <summary>The player stands in a duel that has begun: all who attack him there meet the same defence. Whoever has no duel may prepare for the next.</summary>
    public bool IsDefenceFixed => GetClanWarState() == ClanState.Start && GetTargetWarStageInfo(OwnMember) != null;

    public ClanWarStageInfo? GetTargetWarStageInfo(long memberIdx) =>
        warStageInfoList1.Find(stage => stage.MemberIdx == memberIdx) ?? warStageInfoList2.Find(stage => stage.MemberIdx == memberIdx);

    /// <summary>None for somebody who only watches. Whoever has changed sides since stands in the other row, and fights for neither.</summary>
    public ClanWarStageInfo? GetMyClanWarStageInfo() => OwnWarStages.Find(stage => stage.MemberIdx == OwnMember);

    public bool IsAlreadyAttackTarget(long memberIdx) => warStageAttackTargetList.Contains(memberIdx);

    /// <summary>Else the player reads why not.</summary>
    static bool IsDone(QuorinsResult result)
    {
        if (!result.isSuccess)
            ClanRefusals.Tell(result, ClanRefusals.OfDuels);
        return result.isSuccess;
    }

    /// <summary>Asks another clan for a duel.</summary>
    public void RequestMatchingClanByName(string targetClanName, Action done) => ClanService.RequestMatchingClanByName(ClanIdx, targetClanName, (result, _) =>
    {
        if (IsDone(result))
            GetClanWarInfo(done);
    });

    /// <summary>Asks any clan that is about as strong.</summary>
    public void RequestMatchingClan(Action done)
    {
        if (LeadsClan)
            ClanService.RequestMatchingClan(ClanIdx, (result, _) =>
            {
                if (IsDone(result))
                    GetClanWarInfo(done);
            });
    }

    /// <summary>Only before the first attack can be made.</summary>
    public void CancelMatching(Action done) => ClanService.CancelMatching(ClanIdx, result =>
    {
        if (IsDone(result))
            GetClanWarInfo(done);
    });

    /// <param name="done">After a success only.</param>
    public void GetClanWarInfo(Action done) => ClanService.GetClanWarInfo(ClanIdx, (result, _, duel, stageList1, stageList2, defence, attacked, clan1Inventory, clan2Inventory, log) =>
    {
        if (!IsDone(result))
            return;
        clanWarInfo = duel;
        clanWarDefenceInfo = defence;
        warStageAttackTargetList = attacked ?? [];
        clanWarBattleLogList = log ?? [];
        (warStageInfoList1, warStageInfoList2) = ([.. (stageList1 ?? []).OrderBy(stage => stage.OrderNo)], [.. (stageList2 ?? []).OrderBy(stage => stage.OrderNo)]);
        (myClanInventory, opponentClanInventory) = IsSecond ? (clan2Inventory, clan1Inventory) : (clan1Inventory, clan2Inventory);
        done();
    });

    /// <summary>Whom the player is about to attack, with his boxer.</summary>
    public void GetClanWarTargetUserInfo(ClanWarStageInfo stage, Action done) => ClanService.GetClanWarTargetUserInfo(ClanIdx, stage.MemberIdx, (result, profile) =>
    {
        if (!IsDone(result) || profile == null)
            return;
        (selectedWarStageInfo, currentWarTargetProfile, AcquiredWinPoint) = (stage, profile, 0);
        done();
    });

    /// <summary>How somebody stood against those who attacked him, as the player's own clan sees it: the newest comes last.</summary>
    /// <param name="done">After a success only.</param>
    public void GetStageBattleList(ClanWarStageInfo stage, Action<List<ClanMatchReplayInfo>> done) => ClanService.GetStageBattleList(ClanIdx, stage.MemberIdx, (result, battles) =>
    {
        if (!IsDone(result))
            return;
        var isOwn = isMyClan(stage.ClanIdx);
        var defender = (Number: stage.OrderNo, Member: stage.MemberIdx, Name: stage.MemberName, Picture: stage.ThumbnailUrl, stage.Country);
        done((battles ?? []).ConvertAll(battle =>
        {
            var by = GetTargetWarStageInfo(battle.TargetMemeberIdx);
            var attacker = (Number: by?.OrderNo ?? 0, Member: battle.TargetMemeberIdx, Name: battle.MemberName, Picture: battle.ThumbnailUrl, Country: by?.Country ?? "");
            var (own, other) = isOwn ? (defender, attacker) : (attacker, defender);
            return new ClanMatchReplayInfo
            {
                is_attack = !isOwn, win = battle.IsWin != isOwn, match_play_time = battle.PlayTime, match_date = battle.LogDate, replay_url = battle.ReplayUrl,
                match_number = own.Number, member_idx = own.Member, name = own.Name, profile_imgurl = own.Picture, nation_id = own.Country,
                enemy_match_number = other.Number, enemy_member_idx = other.Member, enemy_name = other.Name, enemy_profile_imgurl = other.Picture, enemy_nation_id = other.Country,
            };
        }));
    });

    /// <summary>What the clan has in stock may have changed since the last fight.</summary>
    public void GetClanInventory(Action? done) => ClanService.GetClanInventory(ClanIdx, (result, inventory) =>
    {
        if (!result.isSuccess)
            return;
        myClanInventory = inventory;
        done?.Invoke();
    });

    /// <summary>In an attack: the clan's drink lifts the player who is down, or a defender gets what he was given for this break.</summary>
    /// <param name="stage">The defender; none for the player.</param>
    /// <param name="slotNo">The round before the break; 0 for the player.</param>
    /// <param name="onConsumeClanItem">With false when there is none left.</param>
    public void RequestConsumeClanItem(ClanWarStageInfo? stage, int slotNo, eIAPGoodsType goodsType, Action<bool> onConsumeClanItem) =>
        GameItemService.RequestConsumeClanItem(stage?.ClanIdx ?? ClanIdx, stage?.MemberIdx ?? OwnMember, slotNo, goodsType, (result, isUsed) =>
        {
            if (isUsed && stage == null)
                GetClanInventory(null);
            onConsumeClanItem(result.isSuccess && isUsed);
        });

    /// <summary>Takes something from the clan's stock for the break after a round, for when a member is attacked.</summary>
    /// <param name="done">After a success only.</param>
    public void UpdateDefenceItemSlot(long memberIdx, int slot, eIAPGoodsType goodsType, Action done) =>
        ClanService.UpdateDefenceItemSlot(ClanIdx, memberIdx, slot, goodsType, (result, stage, inventory) =>
        {
            if (!IsDone(result) || stage == null)
                return;
            GetTargetWarStageInfo(memberIdx)?.SetDefenceItem(slot, stage.GetDefenceItem(slot));
            myClanInventory = inventory;
            done();
        });

    /// <summary>Somebody of the clan whom nobody has beaten yet, in a duel that is not over.</summary>
    public bool IsDefending(ClanWarStageInfo? stage) => stage is { AttackMemberIdx: 0 } && isMyClan(stage.ClanIdx) && GetClanWarState() is ClanState.Ready or ClanState.Start;

    // ---- with what the player defends ----

    /// <summary>To be changed and sent.</summary>
    public ClanWarDefenceInfo? GetCloneClanWarDefenceInfo() => clanWarDefenceInfo is { } info ? JsonMapper.ToObject<ClanWarDefenceInfo>(JsonMapper.ToJson(info)) : null;

    public bool IsEquippedClanDefenseGlove(long gloveSn) => OwnClan > 0 && GetEquippedClanDefenseGloveSlotIdx(gloveSn) > 0;

    /// <summary>From 1; -1 for a glove that stays at home.</summary>
    public int GetEquippedClanDefenseGloveSlotIdx(long gloveSn) =>
        Array.IndexOf(clanWarDefenceInfo?.Gloves ?? [], gloveSn) is >= 0 and var place ? place + 1 : -1;

    /// <summary>Another glove, or another skill.</summary>
    /// <param name="done">After a success only.</param>
    public void UpdateDefenceInfo(ClanWarDefenceInfo changed, bool isSkill, Action done)
    {
        if (isSkill)
            ClanService.UpdateDefenceSkillInfo(ClanIdx, changed, Take);
        else
            ClanService.UpdateDefenceGloveInfo(ClanIdx, changed, Take);

        void Take(QuorinsResult result, ClanWarDefenceInfo? info)
        {
            if (!IsDone(result))
                return;
            clanWarDefenceInfo = info;
            done();
        }
    }
}
