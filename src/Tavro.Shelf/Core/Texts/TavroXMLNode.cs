/*
 * Wraps an XmlNode so that, once Destroy has let go of it, reads give null or 0 instead of
 * throwing.
 */
using System.Xml;

namespace Tavro.Shelf;

public sealed class TavroXMLNode(XmlNode node)
{
    public XmlNode? node { get; private set; } = node;

    public string? Name => node?.Name;
    /// <summary>
    /// InnerText joins the texts of all descendants; XmlNode.Value would be null for an element.
    /// </summary>
    public string? Value => node?.InnerText;

    /// <summary>Null when it has no such attribute.</summary>
    public string? GetAttributes(string name) => node?.Attributes?[name]?.Value;

    public XmlNodeList? SelectNodes(string xpath) => node?.SelectNodes(xpath);
    public int GetNodesLength(string xpath) => SelectNodes(xpath)?.Count ?? 0;
    public XmlNodeList? ChildNodes() => node?.ChildNodes;
    public int GetChildNodesLength() => node?.ChildNodes.Count ?? 0;
    public void Destroy() => node = null;
}
