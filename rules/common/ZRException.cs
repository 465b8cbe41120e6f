namespace Rules.Common;

/// <summary>An error as a record that can be stored or sent.</summary>
public sealed class ZRException
{
    public ZRException()
    {
    }

    public ZRException(Exception e) => (EXCEPT_TYPE, EXCEPT_MSG, STACKTRACE) = ("System Exception", e.ToString(), e.StackTrace ?? "");

    public ZRException(string message) => (EXCEPT_TYPE, EXCEPT_MSG, STACKTRACE) = ("Logic Error", message, Environment.StackTrace);

    public string EXCEPT_TYPE { get; set; } = "";
    public string EXCEPT_MSG { get; set; } = "";
    public string STACKTRACE { get; set; } = "";

    public override string ToString() => $"[{EXCEPT_TYPE}] : {EXCEPT_MSG}";
}
