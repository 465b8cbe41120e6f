namespace Game.Net;

/// <summary>What any answer may carry, whatever was asked. It is applied before the one who asked hears of the answer.</summary>
static class AnswerNews
{
    public static void Read(JsonData? answer)
    {
        if (answer.ToObject<List<PlayLog>>("PLAY_LOG_LIST") is { } logs && PlayLogManager.available)
            PlayLogManager.instance.RefreshPlayLog(logs);
    }
}
