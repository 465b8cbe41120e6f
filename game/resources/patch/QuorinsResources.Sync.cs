namespace QuorinsKit;

public static partial class QuorinsResources
{
    /// <summary>None of the data when the sync failed.</summary>
    public delegate void OnSyncResult(QuorinsResult result, ResourcesData? resourceData);

    /// <summary>Downloads what differs and deletes what is no longer listed.</summary>
    public static void Sync(ResourcesCheckData checkData, OnSyncResult? callback) => Sync(checkData, callback, bPackMode: false);

    /// <summary>The same for the packs alone.</summary>
    public static void SyncOrigin(ResourcesCheckData checkData, OnSyncResult? callback) => Sync(checkData, callback, bPackMode: true);

    static void Sync(ResourcesCheckData checkData, OnSyncResult? callback, bool bPackMode)
    {
        var host = QuorinsKitController.Instance;
        MonoBehaviorEx.StartCoroutine(host, SyncResources(host, checkData, callback, bPackMode), fault => Error(fault, callback));
    }

    static IEnumerator SyncResources(SceneComponent obj, ResourcesCheckData checkData, OnSyncResult? resultListener, bool bPackMode)
    {
        var files = new PatchLists();
        yield return Compare(obj, files, checkData.resourceUrl, bPackMode, unpack: false);

        // Kept before the files are there: a download that is broken off goes on where it stopped, since the next check takes
        // from this list what it finds whole.
        DownloadProgress.curState = ResourceDownloadProgress.State.SaveServerListFile;
        yield return SaveServerListFile(files.listings);

        DownloadProgress.curState = ResourceDownloadProgress.State.DownloadDiffDataFiles;
        yield return UntilItWorks(obj, () => DownloadDiffDataFiles(obj, files.diff, checkData.resourceUrl));

        DownloadProgress.ResetProgress();
        DeleteOldDataFiles(files.server);
        DownloadProgress.curState = ResourceDownloadProgress.State.DecompressFiles;
        yield return DecompressFiles(files.server);

        DownloadProgress.curState = ResourceDownloadProgress.State.Complete;
        resultListener?.Invoke(QuorinsResult.CreateSuccess(), new(quorinsDirPath, checkData.resourceKey));
    }

    static void DeleteOldDataFiles(FileList serverDataList)
    {
        foreach (var file in Directory.GetFiles(quorinsDirPath))
            if (!serverDataList.ContainsKey(Path.GetFileName(file)))
                File.Delete(file);
    }

    static void Error(Exception failure, OnSyncResult? callback)
    {
        Report(failure);
        callback?.Invoke(QuorinsResult.CreateError(PatchFailure.CodeOf(failure), $"{failure}"), null);
    }
}
