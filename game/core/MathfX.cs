namespace Game.Core;

public class MathfX
{
    /// <summary>To so many decimals, halves to the even neighbour.</summary>
    public static float Round(float value, int point)
    {
        var f = MathF.Pow(10, point);
        return (float)(Math.Round((double)(value * f), MidpointRounding.ToEven) / f);
    }

    /// <summary>A bonus in percent as a factor: 25 gives 1.25.</summary>
    public static float ValueToRate(float percent) => percent * 0.01f + 1;

    public static Quaternion ConvertToQuaternion(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    public static Vector4 QuaternionToVector4(Quaternion q) => new(q.X, q.Y, q.Z, q.W);
}
