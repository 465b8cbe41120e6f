using System.Text;
using AngleSharp.Dom;
using AngleSharp.Html.Parser;

namespace Engine;

enum PageBlockKind { Text, Heading, SmallHeading, Item, Row, Picture, Line }

/// <summary>A piece of a web page that has lines or a place of its own.</summary>
/// <param name="text">With the tags that labels know. Empty for pictures.</param>
/// <param name="number">Depth of a list's item.</param>
/// <param name="address">Of a picture.</param>
/// <param name="cells">The texts of a table's row.</param>
sealed record PageBlock(PageBlockKind kind, string text = "", int number = 0, Uri? address = null, IReadOnlyList<string>? cells = null)
{
    /// <summary>Twice as many as the longest page of the game's own server has, and deeper than anybody writes.</summary>
    const int MostElements = 25_000, Deepest = 100;

    /// <summary>Reads a page. What is neither text nor picture is left out; scripts never run.</summary>
    /// <exception cref="InvalidDataException">No page that people read is so long or so deep: it would hold up the game, or end it.</exception>
    public static List<PageBlock> Read(string html, Uri page)
    {
        var (count, last) = (0, (IElement?)null);
        var document = new HtmlParser(new() { OnCreated = (element, _) => Count(element) }).ParseDocument(html);
        var reader = new Reader(document.QuerySelector("base")?.GetAttribute("href") is { } home && Uri.TryCreate(page, home, out var start) ? start : page);
        if (document.Body is { } body)
            reader.ReadInside(body);
        reader.End();
        return reader.blocks;

        // An element finds its place after it was made.
        void Count(IElement element)
        {
            if (++count > MostElements || last?.Ancestors().Skip(Deepest).Any() == true)
                throw new InvalidDataException("The page is too long.");
            last = element;
        }
    }

    sealed class Reader(Uri page)
    {
        static readonly Dictionary<string, string> _inline = new()
        {
            ["B"] = "b", ["STRONG"] = "b", ["TH"] = "b", ["I"] = "i", ["EM"] = "i", ["U"] = "u", ["S"] = "s", ["DEL"] = "s", ["SUB"] = "sub", ["SUP"] = "sup",
        };

        readonly StringBuilder _text = new();
        PageBlockKind _kind;
        int _depth;
        string _bullet = "";
        int _number;

        public readonly List<PageBlock> blocks = [];

        public void ReadInside(INode node)
        {
            foreach (var child in node.ChildNodes)
            {
                if (child is IElement element)
                    Read(element);
                else if (child is IText text)
                    Write(text.Data);
            }
        }

        /// <summary>Closes the present block, if anything stands in it.</summary>
        public void End()
        {
            var text = _text.ToString().Trim();
            _text.Clear();
            if (TextLayout.Strip(text).Trim().Length > 0)
                blocks.Add(new(_kind, _bullet + text, _depth));
            _bullet = "";
        }

        void Read(IElement element)
        {
            switch (element.TagName)
            {
                case "SCRIPT" or "STYLE" or "HEAD" or "TEMPLATE" or "NOSCRIPT" or "SELECT" or "OBJECT" or "IFRAME" or "VIDEO" or "AUDIO":
                    break;
                case "BR":
                    _text.Append('\n');
                    break;
                case "HR":
                    End();
                    blocks.Add(new(PageBlockKind.Line));
                    break;
                case "IMG":
                    End();
                    if (Uri.TryCreate(page, element.GetAttribute("src"), out var picture))
                        blocks.Add(new(PageBlockKind.Picture, address: picture));
                    break;
                case "H1" or "H2":
                    ReadBlock(element, PageBlockKind.Heading);
                    break;
                case "H3" or "H4" or "H5" or "H6":
                    ReadBlock(element, PageBlockKind.SmallHeading);
                    break;
                case "UL" or "OL":
                    End();
                    var before = _number;
                    (_depth, _number) = (_depth + 1, 0);
                    ReadInside(element);
                    End();
                    (_depth, _number) = (_depth - 1, before);
                    break;
                case "LI":
                    End();
                    _bullet = element.ParentElement?.TagName == "OL" ? $"{++_number}. " : "• ";
                    ReadBlock(element, PageBlockKind.Item);
                    break;
                case "TR":
                    End();
                    blocks.Add(new(PageBlockKind.Row, cells: [.. element.Children.Select(CellOf)]));
                    break;
                case "A" when element.GetAttribute("href") is { } href && Uri.TryCreate(page, href, out var address):
                    Wrap(element, $"[url={address.AbsoluteUri.Replace("[", "%5B").Replace("]", "%5D")}][u]", "[/u][/url]");
                    break;
                case var tag when _inline.TryGetValue(tag, out var mark):
                    Wrap(element, $"[{mark}]", $"[/{mark}]");
                    break;
                case "P" or "DIV" or "SECTION" or "ARTICLE" or "HEADER" or "FOOTER" or "MAIN" or "NAV" or "BLOCKQUOTE" or "PRE" or "TABLE" or "FORM" or "DT" or "DD" or "FIGURE":
                    ReadBlock(element, _kind);
                    break;
                default:
                    ReadInside(element);
                    break;
            }
        }

        void ReadBlock(IElement element, PageBlockKind kind)
        {
            if (_bullet.Length == 0)
                End();
            var outer = _kind;
            _kind = kind;
            ReadInside(element);
            End();
            _kind = outer;
        }

        void Wrap(IElement element, string open, string close)
        {
            _text.Append(open);
            ReadInside(element);
            _text.Append(close);
        }

        string CellOf(IElement cell)
        {
            var inner = new Reader(page);
            if (cell.TagName == "TH")
                inner.Wrap(cell, "[b]", "[/b]");
            else
                inner.ReadInside(cell);
            inner.End();
            return string.Join('\n', inner.blocks.Select(b => b.text));
        }

        /// <summary>Line ends and indents of the file are single spaces, and what looks like a label's tag stays text.</summary>
        void Write(string text)
        {
            foreach (var c in text)
            {
                if (!char.IsWhiteSpace(c) || c == '\u00A0')
                    _text.Append(c);
                else if (_text.Length > 0 && _text[^1] is not (' ' or '\n'))
                    _text.Append(' ');
                if (c == '[')
                    _text.Append('\u200B');
            }
        }
    }
}
