namespace Velmora.UI;

/// <summary>
/// A skill in a tree, and the lines that come to it from the skills before it. A line is lit once the boxer knows both of its ends: first all
/// nodes are told whether he knows theirs, then each lights the lines that it has found.
/// </summary>
public abstract class UITreeNode : SceneComponent
{
    /// <summary>A skill before this one, and the lines from there.</summary>
    public sealed class ParentTreeLine
    {
        public int skillID;
        public UITreeLine[] lines = [];
    }

    public ParentTreeLine[] parents = [];

    /// <summary>Whose skills they are.</summary>
    [Runtime] protected AccountCharacterData? charactorData { get; set; }

    /// <summary>The lines that this node wants lit.</summary>
    [Runtime] public List<UITreeLine> SetLines { get; } = [];

    public void SetLine(bool on)
    {
        foreach (var parent in parents)
            foreach (var line in parent.lines)
            {
                SetLines.Remove(line);
                if (!on)
                    line.ResetState();
                else if (charactorData?.GetOwnedSkill(parent.skillID) != null)
                    SetLines.Add(line);
            }
    }

    public void LightLines() => SetLines.ForEach(line => line.SetState(this));
}
