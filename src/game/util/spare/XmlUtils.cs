/*
 * Looks nodes and attributes up in the list it is given, without going down to their children. The
 * public methods share Find, which gives an empty sequence for a null list or an empty name, so
 * they return null then.
 */
using System.Xml;

namespace Glimmerix.Util;

/// <summary>Finds nodes by the name without its prefix.</summary>
public static class XmlUtils
{
    public static XmlNode? GetNode(XmlNodeList? nodes, string localName) => Find(nodes?.Cast<XmlNode>(), localName).FirstOrDefault();

    /// <summary>All that match, or null when none does.</summary>
    public static List<XmlNode>? GetNodes(XmlNodeList? nodes, string localName) =>
        Find(nodes?.Cast<XmlNode>(), localName).ToList() is { Count: > 0 } found ? found : null;

    public static XmlAttribute? GetAttribute(XmlAttributeCollection? attributes, string localName) =>
        Find(attributes?.Cast<XmlAttribute>(), localName).FirstOrDefault();

    /// <summary>
    /// The comparison is case-sensitive: "item" finds "a:item" and "b:item", but not "Item".
    /// </summary>
    static IEnumerable<T> Find<T>(IEnumerable<T>? nodes, string localName) where T : XmlNode =>
        nodes == null || string.IsNullOrEmpty(localName) ? [] : nodes.Where(node => node.LocalName == localName);
}
