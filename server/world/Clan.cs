namespace Server;

/// <summary>A clan with its people and what they talk about.</summary>
public sealed class Clan
{
    [JsonAttrib] public long Number { get; set; }

    /// <summary>In whole letters, as requests tell them. Clans of older games may have theirs in pieces.</summary>
    [JsonAttrib] public string Name { get; set => field = value.Normalize(); } = "";
    [JsonAttrib] public string Mark { get; set; } = "";

    /// <summary>How it introduces itself.</summary>
    [JsonAttrib] public string Notice { get; set; } = "";

    /// <summary>What its master wrote above the chat.</summary>
    [JsonAttrib] public string Message { get; set; } = "";

    /// <summary>The name of a <see cref="LangId"/>.</summary>
    [JsonAttrib] public string Language { get; set; } = $"{LangId.en_US}";
    [JsonAttrib] public bool AutoJoin { get; set; } = true;

    /// <summary>It is proposed to those who look for a clan; they find it when they search without its name.</summary>
    [JsonAttrib] public bool IsProposed { get; set; } = true;
    [JsonAttrib] public bool IsListed { get; set; } = true;

    /// <summary>Star points that a new member needs.</summary>
    [JsonAttrib] public int JoinCondition { get; set; }

    /// <summary>From the highest position to the lowest.</summary>
    [JsonAttrib] public List<ClanMember> Members { get; set; } = [];
    [JsonAttrib] public List<ClanGuest> Asking { get; set; } = [];
    [JsonAttrib] public Lines<ClanLine> Chat { get; set; } = new();
    [JsonAttrib] public List<ClanSkillItem> Skills { get; set; } = [];
    [JsonAttrib] public ClanSkillSlotItem SkillSlots { get; set; } = new() { OpenSlotCount = 1 };

    /// <summary>Minutes from UTC to where its players live; the others keep their hours.</summary>
    [JsonAttrib] public int TimeZone { get; set; }

    /// <summary>When somebody says something next without being asked.</summary>
    [JsonAttrib] public DateTime NextWord { get; set; }

    /// <summary>When somebody whom nobody plays comes, asks to come, or goes.</summary>
    [JsonAttrib] public DateTime NextGuest { get; set; }

    /// <summary>So many have come, asked or gone.</summary>
    [JsonAttrib] public int Guests { get; set; }

    /// <summary>When its master was there last, once the others miss him.</summary>
    [JsonAttrib] public DateTime MissedSince { get; set; }

    public ClanMember Master => Members[0];

    /// <summary>None while the place is free.</summary>
    public ClanMember? ViceMaster => Members.Find(member => member.Position == eClanMemberPosition.ViceMaster);

    /// <summary>Those whom nobody plays.</summary>
    public IEnumerable<ClanMember> People => Members.Where(member => Server.People.IsOne(member.Number));

    public IEnumerable<ClanMember> Players => Members.Where(member => !Server.People.IsOne(member.Number));

    public ClanMember? Find(long member) => Members.Find(one => one.Number == member);

    public void Promote(ClanMember member, eClanMemberPosition position)
    {
        member.Position = position;
        Members = [.. Members.OrderByDescending(one => one.Position)];
    }

    /// <summary>Posts news that all of them read.</summary>
    /// <param name="message">A name, a number or the key of a text; see the kind.</param>
    /// <param name="id">What else the text needs.</param>
    public void Post(ClanMessageType kind, string message, DateTime when, string id = "", long member = 0) =>
        Add(new() { Kind = kind, Text = message, Id = id, Member = member }, when);

    /// <summary>Clients know a line by its moment and its member, so no two have both in common.</summary>
    public void Add(ClanLine line, DateTime when)
    {
        while (Chat.All.Exists(other => other.When == when && other.What!.Member == line.Member))
            when = when.AddTicks(1);
        Chat.Add(line, when);
    }
}

public sealed class ClanMember
{
    [JsonAttrib] public long Number { get; set; }
    [JsonAttrib] public eClanMemberPosition Position { get; set; } = eClanMemberPosition.ClanMember;
    [JsonAttrib] public DateTime Joined { get; set; }

    /// <summary>Days on which he was there, and when he came on the last of them.</summary>
    [JsonAttrib] public int Days { get; set; }
    [JsonAttrib] public DateTime LastDay { get; set; }

    /// <summary>Four weeks after he came, and after each look, the master looks whether he gives most. A letter says when that is near.</summary>
    [JsonAttrib] public DateTime Looked { get; set; }
    [JsonAttrib] public bool HasLetter { get; set; }
}

/// <summary>Somebody who wants to join.</summary>
public sealed class ClanGuest
{
    [JsonAttrib] public long Number { get; set; }
    [JsonAttrib] public DateTime Since { get; set; }
}

/// <summary>A line of the chat. What the people of the gym say is kept as what it is about, and told in each reader's language.</summary>
public sealed class ClanLine
{
    [JsonAttrib] public ClanMessageType Kind { get; set; }

    /// <summary>Who says it, or whom the news is about; 0 for nobody.</summary>
    [JsonAttrib] public long Member { get; set; }
    [JsonAttrib] public ClanTopic Topic { get; set; }

    /// <summary>Which of the lines about it.</summary>
    [JsonAttrib] public int Line { get; set; }

    /// <summary>Typed by a player, whom the line is about, or what the news needs.</summary>
    [JsonAttrib] public string Text { get; set; } = "";
    [JsonAttrib] public string Id { get; set; } = "";
    [JsonAttrib] public long Number { get; set; }

    /// <summary>Of a match between members: the other one, whether the first one lost, and the id of the record.</summary>
    [JsonAttrib] public long Other { get; set; }
    [JsonAttrib] public bool IsLost { get; set; }
    [JsonAttrib] public string Replay { get; set; } = "";
}
