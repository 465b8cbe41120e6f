using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values that the player keeps. A value keeps its type; asked for another, the store answers the default.</summary>
public static class LocalStore
{
    static Dictionary<string, object>? _values;
    static bool _isChanged, _isAsked;

    static string file => Path.Combine(Device.userFolder, "store.json");
    static Dictionary<string, object> values => _values ??= Read();

    public static int GetInt(string key, int otherwise = 0) => values.GetValueOrDefault(key) as int? ?? otherwise;
    public static float GetFloat(string key, float otherwise = 0) => values.GetValueOrDefault(key) as float? ?? otherwise;
    public static string GetText(string key, string otherwise = "") => values.GetValueOrDefault(key) as string ?? otherwise;

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetFloat(string key, float value) => Set(key, value);
    public static void SetText(string key, string value) => Set(key, value);

    public static bool Has(string key) => values.ContainsKey(key);

    /// <summary>All that begin like this.</summary>
    public static List<string> KeysFrom(string beginning) => [.. values.Keys.Where(key => key.StartsWith(beginning, StringComparison.Ordinal))];

    public static void Delete(string key) => _isChanged |= values.Remove(key);

    public static void DeleteAll()
    {
        _isChanged |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Has the file written soon. At a pause and at the end the loop does so by itself.</summary>
    public static void Save() => _isAsked = true;

    /// <summary>Writes the file now.</summary>
    internal static void Write()
    {
        _isAsked = false;
        if (!_isChanged)
            return;

        using var json = new MemoryStream();
        using (var writer = new Utf8JsonWriter(json, new JsonWriterOptions { Indented = true }))
        {
            writer.WriteStartObject();
            foreach (var (key, value) in values)
            {
                writer.WritePropertyName(key);
                if (value is string text)
                    writer.WriteStringValue(text);
                else
                    writer.WriteRawValue(Number(value));
            }
            writer.WriteEndObject();
        }
        _isChanged = !KeptFile.Write(file, json.ToArray());
    }

    /// <summary>Another folder, so another store.</summary>
    internal static void Begin() => (_values, _isChanged, _isAsked) = (null, false, false);

    static void Set(string key, object value)
    {
        if (value.Equals(values.GetValueOrDefault(key)))
            return;
        values[key] = value;
        _isChanged = true;
    }

    /// <summary>A float has a point or an exponent, which tells it from an int when it is read back. What JSON can't say is 0.</summary>
    static string Number(object value)
    {
        if (value is int whole)
            return whole.ToString(CultureInfo.InvariantCulture);
        var number = float.IsFinite((float)value) ? (float)value : 0;
        var text = number.ToString(CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny('.', 'E') ? text : $"{text}.0";
    }

    static Dictionary<string, object> Read()
    {
        var read = new Dictionary<string, object>();
        if (KeptFile.Read(file) is not { } bytes)
            return read;
        try
        {
            using var json = JsonDocument.Parse(bytes);
            foreach (var entry in json.RootElement.EnumerateObject())
            {
                read[entry.Name] = entry.Value.ValueKind switch
                {
                    JsonValueKind.String => entry.Value.GetString()!,
                    JsonValueKind.Number when entry.Value.GetRawText().AsSpan().ContainsAny('.', 'E', 'e') => entry.Value.GetSingle(),
                    JsonValueKind.Number => entry.Value.GetInt32(),
                    _ => throw new FormatException($"'{entry.Name}' is neither a number nor a text"),
                };
            }
            return read;
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException)
        {
            KeptFile.SetAside(file, e.Message);
            return [];
        }
    }

    /// <summary>A disk takes its time, and a slider under the finger asks in every frame.</summary>
    sealed class Writer : FramePart
    {
        const double Pause = 0.5;
        double _next;

        public override FrameStep step => FrameStep.CleanUp;

        public override void Run()
        {
            if (!_isAsked || Clock.realTime < _next)
                return;

            _next = Clock.realTime + Pause;
            Write();
        }
    }
}
