namespace Rules.Packing;

/// <summary>How far a coder is, told on its thread and read on another.</summary>
public sealed class CodeProgress
{
    long inSize;

    public long ProgressInSize => Volatile.Read(ref inSize);

    public void SetProgress(long inSize, long outSize) => Volatile.Write(ref this.inSize, inSize);
}
