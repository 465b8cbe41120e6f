namespace Rules.Boxers;

/// <summary>What a costume part does besides looking good.</summary>
public enum CostumeItemOption
{
    INVALID_OPTION, INCREASE_DAMAGE, INCREASE_SPEED, CONSUME_STAMINA,
}
