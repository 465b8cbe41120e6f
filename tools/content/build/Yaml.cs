/*
 * Reads one YAML text into a tree of DataValue in which each value keeps its file and line. Read
 * opens the stream and hands the first document to ReadValue, which takes events from the shared
 * parser and calls itself for what lists and maps hold. Errors of the parser come back to Read and
 * leave it as faults with a line.
 */
using YamlDotNet.Core;
using YamlDotNet.Core.Events;

namespace ContentBuilder.Build;

/// <summary>Reads YAML without types: every scalar is a text.</summary>
public static class Yaml
{
    /// <param name="file">How faults name the file.</param>
    public static DataValue Read(string text, string file)
    {
        var parser = new Parser(new StringReader(text));
        try
        {
            parser.Consume<StreamStart>();
            if (parser.Accept<StreamEnd>(out _))
                return new(Enumerable.Empty<KeyValuePair<string, DataValue>>(), file, 1);
            parser.Consume<DocumentStart>();
            return ReadValue(parser, file);
        }
        catch (YamlException e)
        {
            throw new DataValue("", file, (int)e.Start.Line).Fault((e.InnerException ?? e).Message);
        }
        catch (InvalidOperationException)
        {
            // The scanner's own words for some unclosed brackets say nothing, and name no place.
            throw new DataValue("", file, (int)(parser.Current?.Start.Line ?? 1)).Fault("the notation breaks off after this line: is a bracket or quote left open?");
        }
    }

    static DataValue ReadValue(Parser parser, string file)
    {
        // Only an unquoted ~ or null becomes an empty text; a quoted "null" stays as the word.
        if (parser.TryConsume<Scalar>(out var scalar))
            return new(scalar.Style == ScalarStyle.Plain && scalar.Value is "~" or "null" ? "" : scalar.Value, file, Line(scalar));

        if (parser.TryConsume<SequenceStart>(out var sequence))
        {
            var list = new List<DataValue>();
            while (!parser.TryConsume<SequenceEnd>(out _))
                list.Add(ReadValue(parser, file));
            return new(list, file, Line(sequence));
        }

        if (parser.TryConsume<MappingStart>(out var mapping))
        {
            var map = new List<KeyValuePair<string, DataValue>>();
            // Keys are compared by their text alone, so a and "a" count as twice the same.
            var keys = new HashSet<string>();
            while (!parser.TryConsume<MappingEnd>(out _))
            {
                // A list or map as key makes Consume throw, which Read turns into a fault.
                var key = parser.Consume<Scalar>();
                if (!keys.Add(key.Value))
                    throw new DataValue("", file, Line(key)).Fault($"'{key.Value}' stands here twice");
                map.Add(new(key.Value, ReadValue(parser, file)));
            }
            return new(map, file, Line(mapping));
        }

        var other = parser.Consume<ParsingEvent>();
        throw new DataValue("", file, Line(other)).Fault("quote texts that begin with & or *");
    }

    static int Line(ParsingEvent e) => (int)e.Start.Line;
}
