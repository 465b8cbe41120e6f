namespace QuorinsKit;

/// <summary>When the core calls a method that carries the mark.</summary>
public enum eQuorinsService
{
    ResetComplete = 0,

    /// <summary>After each queued request that succeeded.</summary>
    OnRefresh = 1,
}

/// <summary>Marks the public method with which a screen shows itself afresh.</summary>
[AttributeUsage(AttributeTargets.Method, Inherited = false)]
public sealed class QuorinsServiceAttribute(eQuorinsService attrib) : Attribute
{
    public eQuorinsService ServiceAttrib { get; } = attrib;
}

/// <summary>Prepares the platform layer, and lets the screens look again after each successful request.</summary>
public sealed class QuorinsCore : QuorinsBase<QuorinsCore>
{
    /// <summary>The marked method of each component type that was met; none for most.</summary>
    readonly Dictionary<(Type Component, eQuorinsService Service), string?> _quorinsAttributes = [];

    public bool isLogin => GameService.isLogin;

    /// <summary>May run again: each step replaces what the one before made.</summary>
    public override void Init(Intent? it = null)
    {
        JsonAttrib.Init();
        JsonMapper.RegisterImporter<string, Consts.OS>(Enum.Parse<Consts.OS>);
        JsonMapper.RegisterImporter<string, DateTime>(text => DateTime.Parse(text, Constants.DateTimeFomatter));
        QuorinsNotification.Instance.Registeration();
        base.Init(it);
    }

    public void CallRefreshAttribute() => CallAttributedMethod(eQuorinsService.OnRefresh);

    /// <summary>Asks each shown component that has a method for it. The calls come in the next frame.</summary>
    public void CallAttributedMethod(eQuorinsService serviceState)
    {
        if (!isLoaded)
            return;

        foreach (var component in SceneObject.FindAll(type => MarkedMethod(type, serviceState) != null))
            component.CallLater(MarkedMethod(component.GetType(), serviceState)!, 0);
    }

    public void Reset()
    {
    }

    string? MarkedMethod(Type component, eQuorinsService service)
    {
        if (!_quorinsAttributes.TryGetValue((component, service), out var method))
        {
            method = component
                .GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
                .FirstOrDefault(m => m.GetCustomAttributes<QuorinsServiceAttribute>().Any(a => a.ServiceAttrib == service))?.Name;
            _quorinsAttributes[(component, service)] = method;
        }

        return method;
    }
}
