namespace Rules.Items.Records;

/// <summary>Something that a player owns.</summary>
public class GameItem
{
    int itemId;

    /// <summary>Tells this piece from all others of the player.</summary>
    [JsonAttrib] public long sn { get; set; }

    /// <summary>The item's row in the catalogue.</summary>
    [JsonAttrib]
    public int id
    {
        get => itemId;
        set
        {
            dirty |= itemId != value;
            itemId = value;
        }
    }

    /// <summary>Something changed that derived values depend on.</summary>
    public bool dirty { get; protected set; }

    /// <summary>Works derived values out again.</summary>
    public virtual void Invalidate() => dirty = false;

    public override bool Equals(object? other) => other is GameItem item && item.id == id && item.sn == sn;

    public override int GetHashCode() => HashCode.Combine(id, sn);
}
