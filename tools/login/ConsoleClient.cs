namespace LoginTool;

/// <summary>The client without a window: the loop runs only while somebody waits for an answer.</summary>
sealed class ConsoleClient : Prompts, IDisposable
{
    readonly GameLoop _loop;

    public ConsoleClient(string serverUrl, string contentFolder, string userFolder)
    {
        _loop = new GameLoop(new LoopOptions { contentFolder = contentFolder, userFolder = userFolder, cacheFolder = userFolder });
        current = this;
        Configuration.SetLanguage(QuorinsLocale.userLanguage);
        Configuration.Instance.SetServerUrl(serverUrl);
        ReadTables(Path.Combine(contentFolder, "files", "tables"));
        NetworkSettings.Instance.Set(QuorinsNative.GetCountryCode());
        QuorinsCore.Instance.Init();
    }

    /// <summary>Starts a request and steps frames until it has called back.</summary>
    public T Ask<T>(Action<Action<T>> request) => Ask(Step, request);

    /// <param name="step">Lets the client go on meanwhile.</param>
    public static T Ask<T>(Action step, Action<Action<T>> request)
    {
        var (done, answer) = (false, default(T)!);
        request(value => (done, answer) = (true, value));
        while (!done)
            step();

        return answer;
    }

    /// <summary>A frame, for whoever waits himself.</summary>
    public void Step()
    {
        _loop.Step(1 / 30f);
        if (WebCall.running > 0)
            Thread.Yield();
    }

    /// <summary>The same for a request that can fail: then the run ends with the reason.</summary>
    public T Get<T>(string what, Action<Action<QuorinsResult, T>> request)
    {
        var (result, answer) = Ask<(QuorinsResult, T)>(done => request((r, a) => done((r, a))));
        Console.WriteLine($"{what}: \"RESULT\" {result.errorCode}");
        return result.isSuccess ? answer : throw new InvalidOperationException($"{what} failed. {result}");
    }

    public void Get(string what, Action<Action<QuorinsResult>> request) => Get<int>(what, done => request(result => done(result, 0)));

    public override void ShowSystemError(string titleId, string messageId, bool restart) => throw new InvalidOperationException(Text(messageId));

    public void Dispose() => _loop.Dispose();

    /// <summary>Client and server share one process here, so the tables must serve both.</summary>
    static void ReadTables(string folder)
    {
        var key = File.ReadAllText(Path.Combine(folder, "key.txt")).Trim();
        XmlUtil.ParallelDecryptDeserializeAll(folder, "ffs", UsingFlags.All, key, out var message);
        if (!XmlUtil.TableBuildAll(message, checkValidity: true))
            throw new InvalidOperationException($"The tables can't be used. {string.Join('\n', XmlUtil.Faults)}");
    }
}
