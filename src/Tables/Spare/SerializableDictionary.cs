/*
 * Stores each entry as an S element holding the key in k and then the value in v, a layout that
 * WriteXml and ReadXml must change together because the reader expects these names in this order.
 */
using System.Xml;
using System.Xml.Schema;
using System.Xml.Serialization;

namespace Vantor.Data.Serialize;

/// <summary>A dictionary that can be serialised as XML.</summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, IXmlSerializable where TKey : notnull
{
    /// <summary>
    /// Built once per pair of key and value types, so a type that XmlSerializer rejects fails
    /// before any entry is handled.
    /// </summary>
    private static readonly XmlSerializer _keySerializer = new(typeof(TKey));
    private static readonly XmlSerializer _valueSerializer = new(typeof(TValue));

    public XmlSchema? GetSchema() => null;

    public void WriteXml(XmlWriter writer)
    {
        foreach (var (key, value) in this)
        {
            writer.WriteStartElement("S");
            writer.WriteStartElement("k");
            _keySerializer.Serialize(writer, key);
            writer.WriteEndElement();
            writer.WriteStartElement("v");
            _valueSerializer.Serialize(writer, value);
            writer.WriteEndElement();
            writer.WriteEndElement();
        }
    }

    /// <summary>Adds the entries of the XML element. Throws if the dictionary already contains one of the keys.</summary>
    public void ReadXml(XmlReader reader)
    {
        // Must be read before ReadStartElement moves past the tag; an empty element has no end tag
        // to consume.
        var isEmpty = reader.IsEmptyElement;
        reader.ReadStartElement();
        if (isEmpty)
        {
            return;
        }
        // Skips whitespace and comments between entries.
        while (reader.MoveToContent() != XmlNodeType.EndElement)
        {
            reader.ReadStartElement("S");
            reader.ReadStartElement("k");
            var key = (TKey)_keySerializer.Deserialize(reader)!;
            reader.ReadEndElement();
            reader.ReadStartElement("v");
            var value = (TValue)_valueSerializer.Deserialize(reader)!;
            reader.ReadEndElement();
            reader.ReadEndElement();
            Add(key, value);
        }
        // IXmlSerializable requires ReadXml to consume the surrounding element's end tag too.
        reader.ReadEndElement();
    }
}
