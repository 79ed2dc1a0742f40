/*
 * Saves a dictionary with `XmlSerializer` and loads it again, through the helpers `Write` and
 * `Read` that share one serializer.
 */
using System.Xml.Serialization;
using Vantor.Data.Serialize;

namespace Vantor.Tables.Tests;

/// <summary>Tests the dictionary that can be saved as XML.</summary>
public sealed class SerializableDictionaryTests
{
    private static readonly XmlSerializer _format = new(typeof(SerializableDictionary<int, string>));

    [Fact]
    public void Dictionary_is_written_as_XML_and_read_back()
    {
        var names = new SerializableDictionary<int, string> { [2] = "two", [1] = "一" };

        var document = Write(names);

        // Each entry is an `S` element with its key in `k` and its value in `v`.
        Assert.Contains("<S><k><int>2</int></k><v><string>two</string></v></S>", document);
        Assert.Equal(names, Read(document));
        Assert.Empty(Read(Write([])));
        // Renaming key 1 gives two entries with key 2. The serializer reports errors during
        // reading as `InvalidOperationException`, and `ThrowsAny` accepts subclasses too.
        Assert.ThrowsAny<InvalidOperationException>(() => Read(document.Replace("<int>1<", "<int>2<"))); // the same key twice
    }

    private static string Write(SerializableDictionary<int, string> names)
    {
        using var text = new StringWriter();
        _format.Serialize(text, names);
        // Line breaks and indentation are removed so that the test can search for a whole entry as
        // one string.
        return string.Concat(text.ToString().Split('\n').Select(line => line.Trim()));
    }

    private static SerializableDictionary<int, string> Read(string document) => (SerializableDictionary<int, string>)_format.Deserialize(new StringReader(document))!;
}
