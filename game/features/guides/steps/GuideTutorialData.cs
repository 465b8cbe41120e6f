namespace Game.Features.Guides.Steps;

/// <summary>A hint for somebody who does badly against one opponent.</summary>
public sealed class GuideTutorialData
{
    public enum check_type { EvadeFail, Rage, Blocked }

    /// <summary>Its name.</summary>
    public string tutorial = "";
    [Named("check")] public check_type _checkType;
    [Named("npc")] public int _npcID;       // 0: whoever it is

    /// <summary>So often it must happen, and so often the hint comes.</summary>
    [Named("value")] public int _value = 1;
    [Named("repeat")] public int _repeat = 1;

    /// <summary>In this match.</summary>
    [Runtime] public int _curRepeat, _curValue;

    /// <summary>It happened once more. True when that was often enough.</summary>
    public bool Check()
    {
        if (_curRepeat >= _repeat || ++_curValue < _value)
            return false;

        _curRepeat++;
        _curValue = 0;
        return true;
    }
}
