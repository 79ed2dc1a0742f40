using System.Xml;
using System.Xml.Schema;
using System.Xml.Serialization;

namespace Vantor.Data.Serialize;

/// <summary>A dictionary that can be serialised as XML. Each entry is an element S that contains the key as k and the value as v.</summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, IXmlSerializable where TKey : notnull
{
    private static readonly XmlSerializer _keys = new(typeof(TKey));
    private static readonly XmlSerializer _values = new(typeof(TValue));

    public XmlSchema? GetSchema() => null;

    public void WriteXml(XmlWriter writer)
    {
        foreach (var (key, value) in this)
        {
            writer.WriteStartElement("S");
            writer.WriteStartElement("k");
            _keys.Serialize(writer, key);
            writer.WriteEndElement();
            writer.WriteStartElement("v");
            _values.Serialize(writer, value);
            writer.WriteEndElement();
            writer.WriteEndElement();
        }
    }

    /// <summary>Adds the entries of the XML element. Throws if the dictionary already contains one of the keys.</summary>
    public void ReadXml(XmlReader reader)
    {
        var isEmpty = reader.IsEmptyElement;
        reader.ReadStartElement();
        if (isEmpty)
        {
            return;
        }
        while (reader.MoveToContent() != XmlNodeType.EndElement)
        {
            reader.ReadStartElement("S");
            reader.ReadStartElement("k");
            var key = (TKey)_keys.Deserialize(reader)!;
            reader.ReadEndElement();
            reader.ReadStartElement("v");
            var value = (TValue)_values.Deserialize(reader)!;
            reader.ReadEndElement();
            reader.ReadEndElement();
            Add(key, value);
        }
        reader.ReadEndElement();
    }
}
