namespace Game.Data;

/// <summary>Reads the game's own tables, which only the client has: packed, but not enciphered.</summary>
public static class XmlContainer<T> where T : class
{
    /// <summary>Rows that name something unknown are left out. A file that can't be read is the caller's error.</summary>
    public static T Load(string filenameWithoutPath) => (T)XmlUtil.ReadPlain(
        typeof(T), ContainerLoader.GetTablePathName(filenameWithoutPath), fault => Log.Warning($"{filenameWithoutPath}: {fault}"));
}
