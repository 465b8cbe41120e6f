namespace Engine;

/// <summary>A window or a screen among all screens, from the top left of the first one, in the units of the system: on a sharp screen of a Mac one of them is two pixels wide.</summary>
public readonly record struct ScreenArea(int left, int top, int width, int height)
{
    /// <summary>How much of the other one lies in it.</summary>
    public int Shared(ScreenArea other) => Common(other) is ( > 0 and var across, > 0 and var down) ? across * down : 0;

    /// <summary>An area in its middle, smaller where not all would fit with a window's frame and the bars of the system.</summary>
    public ScreenArea Middle(float width, float height)
    {
        const float Most = 0.9f;

        var fitting = Math.Min(1, Math.Min(Most * this.width / width, Most * this.height / height));
        var (across, down) = ((int)MathF.Round(width * fitting), (int)MathF.Round(height * fitting));
        return new(left + ((this.width - across) / 2), top + ((this.height - down) / 2), across, down);
    }

    (int across, int down) Common(ScreenArea other) =>
        (Math.Min(left + width, other.left + other.width) - Math.Max(left, other.left), Math.Min(top + height, other.top + other.height) - Math.Max(top, other.top));
}
