namespace Career;

/// <summary>Time passes as the player spends it.</summary>
sealed class CareerClock : TimeProvider
{
    public DateTime Now { get; set; }

    public override DateTimeOffset GetUtcNow() => new(DateTime.SpecifyKind(Now, DateTimeKind.Utc));
}
