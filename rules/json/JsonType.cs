namespace Rules.Json;

/// <summary>The kinds of a <see cref="JsonData"/>. Whole numbers that were read from text are always <see cref="Long"/>.</summary>
public enum JsonType
{
    None, Object, Array, String, Int, Long, Double, Boolean,
}
