namespace Rules.Fight.Ai;

/// <summary>The events that code sends to the state machines of a match. An underscore is sent as a space.</summary>
public enum eFsmEvent
{
    menu = 0, roundReady, roundStart, roundEnd, @continue, fight, resume, gameResult, megapunch, down,
    ko = 10, breakTime, BreakTime, COMMAND_DONE, idle, end, miss, block, broken, hit,
    groggy = 20, clinch, recover, standup, evade, attack, clinchTry, ROUND_END, MEGAPUNCH_END, StartSkillTraining,
    SkillComplete = 30, ForcedTutorialSkip, reset, EnterReaffirmedPopup, InitUI, FINISHED, GlobalStart, PickReward, play, STOP,
    start = 40, roundingDirectly, bossExhausted, bossSuperExhausted, counter, counterExceptMegapunch,
}
