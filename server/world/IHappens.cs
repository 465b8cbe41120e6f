namespace Server;

/// <summary>
/// What happens to a player without his doing. Nothing runs by a timer: when he comes back, all that was due happens in the order of
/// its dates.
/// </summary>
public interface IHappens : IPart
{
    /// <summary>When it happens next; <see cref="DateTime.MaxValue"/> for nothing.</summary>
    DateTime Next(Account account);

    /// <summary>Lets it happen, as if it were that moment. It must move its own date on.</summary>
    void Happen(Account account, DateTime due);
}

/// <summary>Lets time pass for a player.</summary>
static class Steps
{
    /// <summary>Nobody waits longer for an absence to be made up for.</summary>
    const int Most = 500;

    public static void CatchUp(IReadOnlyList<IHappens> all, Account account, DateTime now)
    {
        for (var steps = 0; FindNext(all, account) is var (due, next) && due <= now; steps++)
        {
            if (steps == Most)
                Console.Error.WriteLine($"{next.GetType().Name} has more than {Most} steps to make up for; the rest happens now.");

            if (steps >= Most + all.Count)
                break;

            // What seems to be due since before this world began was never written down, or is damaged.
            account.Home.Now = steps < Most && due > account.Home.World<WorldTime>().Began ? due : now;
            next.Happen(account, account.Now);
        }

        account.Home.Now = now;
    }

    static (DateTime Due, IHappens Next) FindNext(IReadOnlyList<IHappens> all, Account account) => all.Select(one => (one.Next(account), one)).MinBy(one => one.Item1);
}
