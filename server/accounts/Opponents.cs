namespace Server;

/// <summary>Players as others fight against them.</summary>
public static class Opponents
{
    /// <summary>A boxer of a player with all that he fights with.</summary>
    /// <param name="boxerId">0 for the one who defends.</param>
    public static MatchUserProfile ToOpponent(this Account account, int boxerId = 0) => account.ToOpponent<MatchUserProfile>(boxerId);

    /// <summary>The same for records that hold more.</summary>
    public static T ToOpponent<T>(this Account account, int boxerId = 0) where T : MatchUserProfile, new()
    {
        var player = account.Get<ProfileData>();
        var boxers = account.Get<Boxers>();
        var bag = account.Get<Bag>();
        var preset = (boxerId > 0 ? boxers.Find(boxerId) : boxers.Presets.Find(preset => preset.def) ?? boxers.Main) ?? throw new Refusal(ExceptionCodes.ERROR, "The player has no boxer");
        var id = preset.Character_id;
        var clan = account.Home.Clans.Of(account.MemberIdx);
        var gear = boxers.GearSlots.Where(slot => slot.Character_id == id).OrderBy(slot => slot.SlotIdx).ToList();
        var costumes = boxers.Costumes.FindAll(slot => slot.Character_id == id);

        return new T
        {
            MemberIdx = player.MemberIdx, UserName = player.UserName, UserLevel = player.Level, Country = player.Country, SCORE = player.Score,
            ProfileImgUrl = player.ProfileImageUrl.Length > 0 ? player.ProfileImageUrl : Faces.PictureOf(id), FrameID = player.FrameID, NickID = player.NickID, IntroMsg = account.Greeting(),
            Character_preset_data = preset, StatData = account.Get<StatData>(), CharacterStatData = boxers.Stats.GetValueOrDefault(id),
            Skills = [.. boxers.Skills.Where(skill => skill.Character_id == id)], SkillSlots = boxers.SkillSlots.FindAll(slot => slot.Character_id == id),
            GearSlot = gear.Find(slot => slot.MainSlot), GearItems = [.. gear.Select(slot => bag.Gear.Find(item => item.sn == slot.GloveSn)).OfType<GearItem>()],
            Costumes = bag.Items.FindAll(item => costumes.Exists(slot => slot.itemSn == item.sn)),
            CharacterMastertList = account.Get<Mastered>().Masteries.FindAll(mastery => mastery.equip && mastery.character_id == id),
            CostumeCollectionStatList = CostumeCollections.Lists(account),
            BioList = account.Get<BioGears>().Owned, BioLevel = account.Get<BioGears>().Level, GearPotentialInfoList = account.Get<OpenPotentials>().List,
            MotionSlotList = boxers.Motions.FindAll(slot => slot.Character_id == id),
            EquppiedVIP = account.Get<PlayerVip>().GetEquppiedVIP(preset.equip_vipid), staffList = StaffMembers.ServingFor(account, account.Now),
            SuperrichSlot = account.Get<Riches>().Shown, ClanSkillList = clan?.Skills ?? [], ClanSkillSlot = clan?.SkillSlots ?? new(),
        };
    }
}
