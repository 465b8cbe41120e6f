namespace Server;

/// <summary>A player's friends, those who would like to be, and what was done with friends today.</summary>
public sealed class FriendBook
{
    [JsonAttrib] public List<Friendship> Friends { get; set; } = [];

    /// <summary>They asked, and the player has not answered.</summary>
    [JsonAttrib] public List<Friendship> Asking { get; set; } = [];
    [JsonAttrib] public SocialStatus Today { get; set; } = new();
    [JsonAttrib] public long LastId { get; set; }

    public Friendship? With(long memberIdx) => Friends.Find(friend => friend.MemberIdx == memberIdx);

    public Friendship Befriend(long memberIdx)
    {
        Asking.RemoveAll(asking => asking.MemberIdx == memberIdx);
        return With(memberIdx) ?? Enter(Friends, memberIdx);
    }

    public void Ask(long memberIdx)
    {
        if (!Asking.Exists(asking => asking.MemberIdx == memberIdx))
            Enter(Asking, memberIdx);
    }

    Friendship Enter(List<Friendship> list, long memberIdx)
    {
        var friendship = new Friendship { Id = ++LastId, MemberIdx = memberIdx };
        list.Add(friendship);
        return friendship;
    }
}

/// <summary>One player's side of a friendship.</summary>
public sealed class Friendship
{
    [JsonAttrib] public long Id { get; set; }
    [JsonAttrib] public long MemberIdx { get; set; }

    [JsonAttrib] public DateTime LastGift { get; set; }

    /// <summary>From then on the friend can be given something again.</summary>
    [JsonAttrib] public DateTime NextGift { get; set; }

    /// <summary>When they last boxed for coins.</summary>
    [JsonAttrib] public DateTime LastMatch { get; set; }

    /// <summary>He can still write to the friend how their last match went.</summary>
    [JsonAttrib] public bool MayBoast { get; set; }
}
