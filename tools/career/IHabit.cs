namespace Career;

/// <summary>
/// Something that players do between two matches. Whoever builds a feature that makes them stronger or richer adds one: the program finds
/// it by itself.
/// </summary>
interface IHabit
{
    /// <summary>Habits with lower numbers come first: collect, then grow, then spend what is left.</summary>
    int Order { get; }

    void Act(Player player);
}
