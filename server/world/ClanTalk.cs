namespace Server;

/// <summary>
/// What the members of a clan say whom nobody plays. Nobody says anything by himself before somebody asks for the chat: then all that was
/// said meanwhile is made up for, each line at its time.
/// </summary>
public static class ClanTalk
{
    /// <summary>Nobody reads what is older.</summary>
    static readonly TimeSpan Memory = TimeSpan.FromDays(1);

    /// <summary>Nothing of these is said twice in a row of so many lines.</summary>
    const int Evening = 40;

    /// <summary>Minutes from one word to the next, and seconds until somebody comments on something.</summary>
    const int ShortPause = 20, LongPause = 60, Quick = 10, Slow = 60;

    const int Morning = 7, Bedtime = 23;

    /// <summary>What part of their talk is about something that happened.</summary>
    const double AboutSomething = 0.3;

    static readonly ClanTopic[] _moods = [ClanTopic.Joke, ClanTopic.Count, ClanTopic.Worry, ClanTopic.Cheer, ClanTopic.Quiet];
    static readonly ClanTopic[] _news = [ClanTopic.Level, ClanTopic.Points, ClanTopic.Rival, ClanTopic.Matches];

    /// <summary>Whether somebody has something to say by now.</summary>
    public static bool HasNews(this Clan clan, DateTime now) => clan.People.Any() && clan.NextWord <= now;

    /// <summary>Lets them say what they said since the last look.</summary>
    public static void CatchUp(this Clan clan, People people, DateTime now)
    {
        if (clan.NextWord < now - Memory)
            clan.NextWord = now - Memory;

        for (; clan.HasNews(now); clan.NextWord = clan.NextWord.AddMinutes(Chance.Next(ShortPause, LongPause + 1)))
            if (!clan.IsNight(clan.NextWord))
                Chat(clan, people, clan.NextWord);
    }

    /// <summary>Somebody comments on something within a minute.</summary>
    /// <param name="about">Whose name the line takes.</param>
    /// <param name="number">For lines that take one.</param>
    public static void Comment(this Clan clan, ClanTopic topic, DateTime now, string about = "", long number = 0, long without = 0)
    {
        if (Pick(clan, now, without) is { } speaker)
            Say(clan, topic, speaker, now.AddSeconds(Chance.Next(Quick, Slow)), about, number);
    }

    /// <summary>Answers what a player asked; what is no question needs no answer.</summary>
    internal static void Answer(Clan clan, People people, string question, string asker, DateTime now)
    {
        if (ClanWords.TopicOf(question) is not { } topic || Pick(clan, now) is not { } speaker)
            return;

        var when = now.AddSeconds(Chance.Next(Quick, Slow));
        if (clan.IsNight(now))
            Say(clan, ClanTopic.Night, speaker, when, asker);
        else if (topic != ClanTopic.PassOn || Pick(clan, now, speaker) is not { } other)
            Say(clan, topic == ClanTopic.PassOn ? ClanTopic.NoIdea : topic, speaker, when, asker);
        else
        {
            Say(clan, topic, speaker, when, people.At(other).Name);
            Say(clan, ClanTopic.NoIdea, other, when.AddSeconds(Chance.Next(Quick, Slow)), asker);
        }
    }

    /// <summary>A certain one says it.</summary>
    internal static void Say(this Clan clan, ClanTopic topic, long speaker, DateTime when, string about = "", long number = 0)
    {
        var fresh = clan.Fresh(topic);
        clan.Add(new() { Member = speaker, Topic = topic, Line = fresh.Count > 0 ? Chance.Pick(fresh) : Chance.Next(ClanWords.CountOf(topic)), Text = about, Number = number }, when);
    }

    /// <summary>What nobody has said lately.</summary>
    static List<int> Fresh(this Clan clan, ClanTopic topic)
    {
        var said = clan.Chat.All.TakeLast(Evening).Where(line => line.What!.Topic == topic).Select(line => line.What!.Line).ToHashSet();
        return [.. Enumerable.Range(0, ClanWords.CountOf(topic)).Where(line => !said.Contains(line))];
    }

    static bool IsNight(this Clan clan, DateTime when) => when.AddMinutes(clan.TimeZone).Hour is < Morning or >= Bedtime;

    /// <summary>Anybody but the one who spoke last. Nobody says anything before he came: what is made up for is no older than the clan.</summary>
    static long? Pick(Clan clan, DateTime when, long without = 0)
    {
        var last = clan.Chat.All is [.., var line] ? line.What!.Member : 0;
        var all = clan.People.Where(member => member.Joined <= when && member.Number != without).Select(member => member.Number).ToList();
        return all.Where(member => member != last).ToList() is { Count: > 0 } others ? Chance.Pick(others) : all.Count > 0 ? all[0] : null;
    }

    static void Chat(Clan clan, People people, DateTime when)
    {
        if (Pick(clan, when) is not { } speaker)
            return;

        // The same person always sounds alike, and rather says nothing than what was said today.
        var mood = _moods[speaker % _moods.Length];
        var topic = Chance.Hits(AboutSomething) && Chance.Pick(_news) is var news && clan.Fresh(news).Count > 0 ? news : mood;
        if (clan.Fresh(mood).Count == 0)
            return;
        var who = people.At(speaker);
        var other = Pick(clan, when, speaker) is { } one ? people.At(one) : null;
        var matches = people.MatchesOn(speaker, when);
        switch (topic)
        {
            case ClanTopic.Rival when other != null:
                Say(clan, topic, speaker, when, other.Name, other.StarPoints);
                break;
            case ClanTopic.Matches when matches > 1:
                Say(clan, topic, speaker, when, "", matches);
                break;
            case ClanTopic.Level or ClanTopic.Points:
                Say(clan, topic, speaker, when, "", topic == ClanTopic.Level ? who.Level : who.StarPoints);
                break;
            default:
                Say(clan, mood, speaker, when);
                break;
        }
    }
}
