namespace Server.Features.Social;

/// <summary>News for everybody. An answer without lists says that there is none, and this server never has any.</summary>
public sealed class SystemMessages : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On("SystemMessage/RequestSystemMessageList", _ => { });
        table.On("SystemMessage/RequestGameMessageList", _ => { });
        table.On("SystemMessage/RequestMessageList", _ => { });
    }
}
