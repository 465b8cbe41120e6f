namespace Game.Core;

public class MathfX
{
    /// <summary>To so many decimals, halves to the even neighbour.</summary>
    public static float Round(float value, int point)
    {
        var f = MathF.Pow(10, point);
        return (float)(Math.Round((double)(value * f), MidpointRounding.ToEven) / f);
    }
}
