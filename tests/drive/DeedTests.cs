namespace Drive;

/// <summary>
/// What the server's answers bring to somebody who has played for 45 days: he buys, takes, wears and trains whatever the walk of <see cref="ChoiceTests"/> finds, one
/// thing after the other. deeds.txt says of each press what it does, what he has then, the windows that follow, and what has changed where he pressed.
/// </summary>
public sealed class DeedTests
{
    [Test]
    public void WhatIsDoneIsSeen() => new PlayerWalk("").CheckDeeds(new(2027, 2, 11, 12, 0, 0));
}
