/*
 * Compares what one account stores in different places and yields a sentence for each
 * contradiction, so an empty sequence means that none was found. Faults is an iterator: its checks
 * run while the caller enumerates, on the account as it is at that moment. It first holds boxers
 * against the bag, then looks at numbers and amounts, and at last asks account.Home whether clan
 * and friends agree.
 */
namespace Server.Tests;

/// <summary>What holds for every player, whatever he and others have done: what he uses he has, and who belongs to him says so, too.</summary>
static class Belongs
{
    /// <summary>What is wrong with him, in words.</summary>
    public static IEnumerable<string> Faults(Account account)
    {
        var (boxers, bag, profile) = (account.Get<Boxers>(), account.Get<Bag>(), account.Get<ProfileData>());
        foreach (var slot in boxers.SkillSlots.Where(slot => slot.EquippedSkillId != SkillSlotItem.Empty))
            if (!boxers.Skills.Exists(skill => skill.Character_id == slot.Character_id && skill.Skill_ID == slot.EquippedSkillId))
                yield return $"boxer {slot.Character_id} uses skill {slot.EquippedSkillId}, which he does not know";
        // A serial of zero or less is an empty slot and is passed over.
        foreach (var slot in boxers.GearSlots.Where(slot => slot.GloveSn > 0 && !bag.Gear.Exists(gear => gear.sn == slot.GloveSn)))
            yield return $"boxer {slot.Character_id} wears gear {slot.GloveSn}, which is gone";
        foreach (var slot in boxers.Costumes.Where(slot => slot.itemSn > 0 && !bag.Items.Exists(item => item.sn == slot.itemSn)))
            yield return $"boxer {slot.Character_id} wears clothes {slot.itemSn}, which are gone";
        foreach (var boxer in boxers.Presets.GroupBy(boxer => boxer.Character_id).Where(same => same.Count() > 1))
            yield return $"boxer {boxer.Key} is there twice";
        // Without boxers nobody has to lead; otherwise exactly one must, so none and two are both
        // faults.
        if (boxers.Presets.Count > 0 && boxers.Presets.Count(boxer => boxer.Main) != 1)
            yield return "no boxer leads, or several do";
        // Items and gear share one range of numbers: an item 7 and a glove 7 clash just as two
        // items 7 do.
        foreach (var serial in bag.Items.Select(item => item.sn).Concat(bag.Gear.Select(gear => gear.sn)).GroupBy(serial => serial).Where(same => same.Count() > 1))
            yield return $"two things have the number {serial.Key}";
        // Find stops at the first negative amount, so further ones get no sentence of their own.
        if (bag.Items.Find(item => item.ItemValue < 0) is { } owed)
            yield return $"he has {owed.ItemValue} of {owed.id}";
        foreach (var currency in new[] { RewardTypes.REWARD_GOLD, RewardTypes.REWARD_CASH, RewardTypes.REWARD_SCOIN, RewardTypes.REWARD_FRIEND_POINT, RewardTypes.REWARD_GYM_POINT })
            if (account.Holds(currency) < 0)
                yield return $"he has {account.Holds(currency)} {currency}";
        // A clan that can't be found gives null as well, and counts like one that doesn't list
        // him.
        if (profile.ClanIdx != 0 && account.Home.Clans.Find(profile.ClanIdx)?.Find(account.MemberIdx) == null)
            yield return $"clan {profile.ClanIdx} does not know him";
        // Friendship has to stand in both books. A friend whom Home can't find is a fault, too.
        foreach (var friend in account.Get<FriendBook>().Friends.Where(friend => !People.IsOne(friend.MemberIdx)))
            if (account.Home.Find(friend.MemberIdx)?.Get<FriendBook>().With(account.MemberIdx) == null)
                yield return $"{friend.MemberIdx} is no friend of his";
        foreach (var letter in account.Get<LetterBox>().Letters.GroupBy(letter => letter.MailIdx).Where(same => same.Count() > 1))
            yield return $"two letters have the number {letter.Key}";
    }
}
