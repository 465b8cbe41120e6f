namespace Rules.Common;

/// <summary>Tells whoever listens how long the steps of something take.</summary>
public sealed class SimpleProfiler
{
    BeginStepCallback? _beginStepCallback;
    EndStepCallback? _endStepCallback;

    SimpleProfiler()
    {
    }

    public delegate void BeginStepCallback(string name, DateTime begin);

    public delegate void EndStepCallback(string name, DateTime begin, DateTime end);

    public static SimpleProfiler Instance { get; } = new();

    public void RegisterBeginStepCallback(BeginStepCallback? callback) => _beginStepCallback = callback;

    public void RegisterEndStepCallback(EndStepCallback? callback) => _endStepCallback = callback;

    /// <summary>Begins a step, which ends when the result is disposed.</summary>
    public IDisposable Step(string name) => new StepObject(this, name);

    static DateTime Now => TimeProvider.System.GetLocalNow().DateTime;

    sealed class StepObject : IDisposable
    {
        readonly SimpleProfiler _profiler;
        readonly string _name;
        readonly DateTime _beginDateTime = Now;

        public StepObject(SimpleProfiler profiler, string name)
        {
            (_profiler, _name) = (profiler, name);
            profiler._beginStepCallback?.Invoke(name, _beginDateTime);
        }

        public void Dispose() => _profiler._endStepCallback?.Invoke(_name, _beginDateTime, Now);
    }
}
