namespace ZyvKit;

/// <summary>An address of the maker's service with its parameters.</summary>
public abstract class ZyvKitRequest
{
    const string USE_PKQ_ORIGIN_KEY = "UsePKQOrigin";

    /// <summary>The second address is in use, since the first was not reached. Kept until that one fails too.</summary>
    public static bool UseOrigin
    {
        get => LocalStore.GetInt(USE_PKQ_ORIGIN_KEY, 0) > 0;
        set
        {
            if (value)
                LocalStore.SetInt(USE_PKQ_ORIGIN_KEY, 1);
            else
                LocalStore.Delete(USE_PKQ_ORIGIN_KEY);
            LocalStore.Save();
        }
    }

    protected abstract string Path { get; }

    /// <summary>The query, with $NAMES$ to fill in.</summary>
    protected abstract string Parameter { get; }

    public virtual string GetRequestUrl()
    {
        var address = GetHost() + Path;
        var joint = address.Contains('?') ? '&' : '?';
        return $"{address}{joint}{Configuration.Instance.zyvConfig.Substituir(Parameter)}".Replace(" ", "");
    }

    public static string GetHost()
    {
        var config = Configuration.Instance.zyvConfig;
        var host = Configuration.Instance.zyvEnvironment switch
        {
            Consts.ZyvEnvironment.Test => config.testHost,
            Consts.ZyvEnvironment.Live => UseOrigin && config.originHost.Length > 0 ? config.originHost : config.liveHost,
            _ => throw new InvalidOperationException("No such server is set"),
        };
        return host.Length > 0 ? host : Configuration.Instance.PatchServerUrl;
    }
}

/// <summary>Whether the game runs.</summary>
public sealed class GetGameStatusRequest : ZyvKitRequest
{
    protected override string Path => "/API/GetServiceInfo.aspx";
    protected override string Parameter => "ssn=$SSN$&bundleid=$BUNDLEID$&market=$MARKET$&version=$GAMEVERSION$";
}

/// <summary>Whether there is something new to read.</summary>
public class GetNoticeUrlRequest : ZyvKitRequest
{
    protected override string Path => "/api/baseinfo";
    protected override string Parameter => "ssn=$SSN$&market=$MARKET$&zone=$ZONE$&lang=$LANG$&country=$COUNTRY$";
}

/// <summary>A page for one player. What it says of him is no proof of who he is.</summary>
public abstract class GetNoticeViewRequest : GetNoticeUrlRequest
{
    protected override string Parameter =>
        base.Parameter + "&zyv_ptype=$PLATFORM$&zyv_pusn=$USN$&zyv_world=1&zyv_gusn=$GUSN$&zyv_deviceId=&zyv_fp=$FP$";

    public string GetUrl(PlatformType platform, string usn, long memberIdx)
    {
        var (kind, member) = (((int)platform).ToString(CultureInfo.InvariantCulture), memberIdx.ToString(CultureInfo.InvariantCulture));
        var print = QuorinHashAlgorithm.MakeMd5($"{Configuration.Instance.zyvConfig.Ssn}{kind}{usn}1{member}");
        return GetRequestUrl()
            .Replace("$PLATFORM$", kind).Replace("$USN$", Uri.EscapeDataString(usn)).Replace("$GUSN$", member)
            .Replace("$FP$", print);
    }
}

public sealed class GetNoticeListViewRequest : GetNoticeViewRequest
{
    protected override string Path => "/list";
}

public sealed class GetNoticeLobbyViewRequest : GetNoticeViewRequest
{
    protected override string Path => "/lobbylist";
}

/// <summary>A page that somebody else names.</summary>
public sealed class GetAlarmWebViewRequest : GetNoticeViewRequest
{
    public string alarmUrl = "";

    protected override string Path => "";

    public override string GetRequestUrl()
    {
        var joint = alarmUrl.Contains('?') ? '&' : '?';
        return $"{alarmUrl}{joint}{Configuration.Instance.zyvConfig.Substituir(Parameter)}".Replace(" ", "");
    }
}
