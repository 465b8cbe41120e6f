namespace Rules.Boxers;

/// <summary>What a boxer of the game's own wears; 0 or less is nothing.</summary>
public abstract class CostumeSlots
{
    public int Skin;
    public int Hair;
    public int Head;
    public int Face;
    public int Top;
    public int Bottoms;
    public int Shoes;
    public int Acc;
    public int Mustache;
    public int Belt;
}
