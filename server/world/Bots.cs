namespace Server;

/// <summary>Gentle opponents out of a table, for whoever fights his first matches in the league.</summary>
public static class Bots
{
    public static bool IsOne(long number) => number <= int.MaxValue && MatchBotTable.Instance.Exists((int)number);

    /// <summary>Whom the league finds for somebody who has fought so often there; none once he knows his way.</summary>
    public static long? ForNewcomer(int fought, int face) =>
        fought < ConstantTable.Instance[ConstantsType.OnlineMatchWinningExpNumber] ? MatchBotTable.Instance.PickFirstBloodBot(Chance.Source, face)?.Botidx : null;

    /// <summary>Others of them, about as good as a player.</summary>
    public static List<SearchUserProfile> Near(long starPoints, int count, long without, int face)
    {
        var (found, gentle) = (new List<SearchUserProfile>(), MatchBotTable.Instance.FirstBloodBots(face));
        MatchBotTable.Instance.SearchBotList.PickBotData((int)starPoints, found, MatchBotTable.Instance.Count, without);
        return [.. found.Where(one => gentle.Exists(bot => bot.Botidx == one.MemberIdx)).Take(count)];
    }

    /// <summary>The whole player. Nothing of it is kept.</summary>
    internal static Account Make(long number, AccountStore home)
    {
        var bot = MatchBotTable.Instance.Get((int)number)!;
        var account = new Account(number, null, home, []);
        home.Start(account);
        var profile = account.Change<ProfileData>();
        profile.MemberIdx = number;
        profile.UserName = bot.Name;
        profile.Country = bot.NationailityType;
        profile.IntroMessage = bot.ProfileData_Message;
        profile.Gold = bot.GoldMax;
        (profile.Level, profile.Score, profile.ProfileImageUrl) = ((short)bot.Level, bot._leaderScore, bot.ThumbnailURL.Length > 0 ? bot.ThumbnailURL : Faces.PictureOf(bot.CharacterID));
        foreach (var stat in bot.Stats.Values)
            account.Change<StatData>().UpdateStat(stat);

        account.AddBoxer(bot.CharacterID, home.Now);
        var (boxers, bag) = (account.Change<Boxers>(), account.Change<Bag>());
        boxers.Stats[bot.CharacterID] = bot.characterStats;
        (boxers.Skills, boxers.SkillSlots) = ([.. bot.skills.Select(skill => new SkillItem(skill, bot.CharacterID))], bot.skillslotlist);
        (boxers.GearSlots, bag.Gear) = (bot.gearSlotlist, bot.equippedSubGears);
        foreach (var costume in bot.costumes.Select(worn => CostumeItemTable.Instance.Get(worn.id)).OfType<CostumeItemData>())
            account.Wear(bot.CharacterID, costume, home.Now);
        if (bot.Vipid > 0)
        {
            boxers.Find(bot.CharacterID)!.equip_vipid = bot.Vipid;
            account.Change<PlayerVip>().Set(bot.Vipid, bot.VipLv, 0, 0);
        }
        account.Change<Riches>().Shown = bot.SuperRich;
        account.RememberFirstMatches();
        FillHabits(account.Change<GamePlayData>(), bot);
        return account;
    }

    /// <summary>The punches that he likes, and those with which he answers after a dodge.</summary>
    static void FillHabits(GamePlayData data, MatchBotData bot)
    {
        data.defaultAttack = bot.GetDefaultAttackPreference();
        (data.jab_evade_jab, data.jab_evade_hook, data.jab_evade_upper) = (bot.Preference_JabJab, bot.Preference_JabHook, bot.Preference_JabUppercut);
        (data.hook_evade_jab, data.hook_evade_hook, data.hook_evade_upper) = (bot.Preference_HookJab, bot.Preference_HookHook, bot.Preference_HookUppercut);
        (data.upper_evade_jab, data.upper_evade_hook, data.upper_evade_upper) =
            (bot.Preference_UppercutJab, bot.Preference_UppercutHook, bot.Preference_UppercutUppercut);
    }
}
