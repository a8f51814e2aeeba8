using System.Xml;
using Tavro.Engine;

namespace Tavro.Shelf;

/// <summary>An XML document. It takes no document type and reads nothing from outside; what is not well formed throws an <see cref="XmlException"/>.</summary>
public sealed class TavroXML
{
    // Texts in attributes, in the order in which they are encoded.
    private static readonly (string Plain, string Code)[] _codes = [("&", "^amp^"), ("\"", "^quot^"), ("'", "^apos^"), ("<", "^lt^"), (">", "^gt^")];

    public TavroXML(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
        xmlRoot = new XmlDocument { XmlResolver = null };
        xmlRoot.Load(reader);
    }

    public XmlDocument? xmlRoot { get; private set; }

    public XmlNodeList GetElementsByTagName(string name) => Root.GetElementsByTagName(name);
    public int GetElementLength(string name) => GetElementsByTagName(name).Count;
    public XmlNodeList? SelectNodes(string xpath) => Root.SelectNodes(xpath);
    public void Destroy() => xmlRoot = null;
    public void DebugText() => Log.Info(Root.OuterXml);

    public static string EncodeData(string text) => _codes.Aggregate(text, (result, code) => result.Replace(code.Plain, code.Code, StringComparison.Ordinal));

    public static string DecodeData(string text) =>
        _codes.Reverse().Aggregate(text, (result, code) => result.Replace(code.Code, code.Plain, StringComparison.Ordinal));

    private XmlDocument Root => xmlRoot ?? throw new ObjectDisposedException(nameof(TavroXML));
}
