namespace Server.Features.Clans;

/// <summary>Who meets a clan, and with whom they come.</summary>
static class ClanOpponents
{
    const int Boxers = 3;

    /// <summary>A clan is one of so many that fit about as well.</summary>
    const int Choice = 4;

    /// <summary>After two defeats in a row weaker ones come, after three victories stronger ones, by this share of their star points.</summary>
    const double Step = 0.05;

    /// <summary>A fighter with his three defenders, all of them fresh.</summary>
    public static ClanMatchVersusMember MakeFighter(AccountStore accounts, long clan, long member, int number)
    {
        var (who, preset) = (accounts.People.Find(member)!, PresetOf(accounts, member));
        var fighter = new ClanMatchVersusMember
        {
            ClanIdx = clan, MemberIdx = member, name = who.Name, Battle_Number = number, Tier = TierTable.Instance.GetMyTier((int)who.StarPoints), Vehicle_id = preset.vehicle_id,
        };
        for (var slot = 0; slot < Boxers; slot++)
            fighter.SetDefender(slot, new(preset[slot + 1], 0, 0, 0, default, 100, "", ""));
        return fighter;
    }

    /// <summary>With whom somebody goes into a battle. Whom nobody plays has all that he needs.</summary>
    public static ClanMatchPresetInfo PresetOf(AccountStore accounts, long member)
    {
        if (!People.IsOne(member))
            return accounts.Find(member)?.Get<ClanFighter>().Preset ?? new();

        var own = accounts.People.At(member).Face;
        var others = CharacterTable.Instance.GetSelectableCommonDatas().Select(row => row.CharacterID).Where(id => id != own).ToList();
        var second = others.ElementAtOrDefault((int)(others.Count * Nature.Share(member, 97)));
        others.Remove(second);
        return new()
        {
            vehicle_id = ClanVehicleTable.Items.Keys.ElementAtOrDefault((int)(ClanVehicleTable.Items.Count * Nature.Share(member, 98))),
            match_character01_id = own, match_character02_id = second, match_character03_id = others.ElementAtOrDefault((int)(others.Count * Nature.Share(member, 99))),
        };
    }

    /// <summary>One of his boxers, with all that he fights with and what his clan adds.</summary>
    public static MatchUserProfileHub ProfileOf(AccountStore accounts, long member, int boxer)
    {
        var account = accounts.Find(member) ?? throw new Refusal(ExceptionCodes.CLAN_QUEUE_FAIL_CHARACTER_FIND_ERROR, "The fighter is gone");
        if (People.IsOne(member))
            Lend(account, boxer);
        var profile = account.ToOpponent<MatchUserProfileHub>(account.Get<Server.Boxers>().Find(boxer) == null ? 0 : boxer);

        // Whoever shows the face of his first boxer shows that of the one who fights.
        if (profile.ProfileImgUrl == Faces.PictureOf(account.Get<Server.Boxers>().Main?.Character_id ?? 0))
            profile.ProfileImgUrl = Faces.PictureOf(profile.Character_preset_data!.Character_id);
        profile.Option_List = accounts.Clans.Of(member) is { } clan ? OptionsOf(accounts, clan).ConvertAll(option => new ClanOption { option_id = option }) : [];
        return profile;
    }

    public static List<int> OptionsOf(AccountStore accounts, Clan clan) => ClanPerks.OptionsOf(ClanSponsorInfo.Of(accounts.GrowthOf(clan)), accounts.Describe(clan));

    /// <summary>Whom nobody plays has trained one boxer. The others wear and know the same.</summary>
    static void Lend(Account account, int boxer)
    {
        var boxers = account.Change<Server.Boxers>();
        if (boxers.Find(boxer) != null || boxers.Main is not { Character_id: var main } first)
            return;

        account.AddBoxer(boxer, account.Now);
        var lent = boxers.Find(boxer)!;
        (lent.equip_vipid, lent.SPR_Buff_ID, lent.SPR_Buff_expired_date) = (first.equip_vipid, first.SPR_Buff_ID, first.SPR_Buff_expired_date);
        boxers.GearSlots = [.. boxers.GearSlots.Where(slot => slot.Character_id != boxer), .. boxers.GearSlots.Where(slot => slot.Character_id == main)
            .Select(slot => new GearSlotItem { Character_id = boxer, SlotIdx = slot.SlotIdx, GloveSn = slot.GloveSn, MainSlot = slot.MainSlot })];
        boxers.Skills = [.. boxers.Skills.Where(skill => skill.Character_id != boxer), .. boxers.Skills.Where(skill => skill.Character_id == main).Select(skill => new SkillItem
        {
            Character_id = boxer, Skill_ID = skill.Skill_ID, AbilityLevel_1 = skill.AbilityLevel_1, AbilityLevel_2 = skill.AbilityLevel_2, AbilityLevel_3 = skill.AbilityLevel_3,
        })];
        boxers.SkillSlots = [.. boxers.SkillSlots.Where(slot => slot.Character_id != boxer), .. boxers.SkillSlots.Where(slot => slot.Character_id == main)
            .Select(slot => new SkillSlotItem { Character_id = boxer, SlotIdx = slot.SlotIdx, EquippedSkillId = slot.EquippedSkillId })];
        if (boxers.Stats.TryGetValue(main, out var gym))
            boxers.Stats[boxer] = gym;
    }

    /// <summary>Some of a clan of the gym who are together about as good as the own fighters.</summary>
    public static (Clan Clan, List<long> Fighters) Find(AccountStore accounts, ClanCampaign campaign, IReadOnlyList<long> own)
    {
        var wanted = own.Sum(PointsOf) * (1 + Step * (campaign.Streak >= 3 ? 1 : campaign.Streak <= -2 ? -1 : 0));
        var known = campaign.Log.Take(3).Select(battle => battle.enemy_clan_idx).ToHashSet();
        var fitting = from clan in accounts.Clans.All
                      where clan.Number != campaign.Clan && !clan.Players.Any() && !known.Contains(clan.Number) && clan.Members.Count >= own.Count
                      let ranked = clan.Members.Select(member => member.Number).OrderByDescending(PointsOf).ToList()
                      let team = Enumerable.Range(0, ranked.Count - own.Count + 1).Select(first => ranked.GetRange(first, own.Count)).MinBy(team => Math.Abs(team.Sum(PointsOf) - wanted))
                      orderby Math.Abs(team.Sum(PointsOf) - wanted)
                      select (clan, team);
        return Chance.Pick(fitting.Take(Choice).ToList());

        double PointsOf(long member) => 100 + (accounts.People.Find(member)?.StarPoints ?? 0);
    }
}
