namespace Game.Replay.Playback;

/// <summary>Effects of a mega punch, when the record tells of them.</summary>
public sealed class NewReplayMegaPunchHandler(Character boxer)
{
    public void CreateEffect(string name) => boxer.megaPunchEffects.Create(name);

    public void DestroyEffects() => boxer.megaPunchEffects.End();
}

/// <summary>A mega punch that is armour, and what is left of it.</summary>
public sealed class NewReplayMegaPunchBuff(Character boxer)
{
    public Character target => boxer;
    public bool isSuperArmor { get; private set; }
    public float superArmorTime { get; private set; }
    public float superArmorLeftTime { get; private set; }
    public float shieldValue { get; private set; }
    public float shieldLeftValue { get; private set; }

    public void Start(float superArmorTime, float shieldValue, float shieldLeftValue)
    {
        (this.shieldValue, this.shieldLeftValue, isSuperArmor) = (shieldValue, shieldLeftValue, true);
        this.superArmorTime = superArmorLeftTime = superArmorTime;
    }

    /// <param name="shieldValue">What it can hold by now; 0 in records that don't tell.</param>
    public void UpdateSP(float shieldLeftValue, float shieldValue)
    {
        this.shieldLeftValue = shieldLeftValue;
        if (shieldValue > 0)
            this.shieldValue = shieldValue;
    }

    public void End() => isSuperArmor = false;

    public void Update(float seconds)
    {
        if (isSuperArmor)
            superArmorLeftTime = Math.Max(0, superArmorLeftTime - seconds);
    }
}
