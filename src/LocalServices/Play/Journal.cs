using System.Text;
using System.Text.Json;
using Vantor.Engine;

namespace Vantor.LocalServices;

/// <summary>
/// A file with the new contents of several other files, which is written before those files. If the program crashes while it writes them, the next start
/// can write all of them again.
/// </summary>
internal sealed class Journal(string file)
{
    public string FilePath => file;

    public bool Exists => File.Exists(file);

    /// <summary>Replaces the journal.</summary>
    /// <param name="contents">The contents of the other files, by name. They are JSON texts.</param>
    public void Write(Dictionary<string, byte[]> contents)
    {
        using var journal = new MemoryStream();
        using (var writer = new Utf8JsonWriter(journal))
        {
            writer.WriteStartObject();
            foreach (var (name, text) in contents)
            {
                writer.WritePropertyName(name);
                writer.WriteRawValue(text, skipInputValidation: true);
            }
            writer.WriteEndObject();
        }
        SafeFile.Write(file, ChecksummedText.AddChecksum(journal.ToArray()));
    }

    /// <summary>Returns the contents of the other files, by name. Throws an exception if the journal is damaged.</summary>
    public Dictionary<string, byte[]> Read()
    {
        using var journal = JsonDocument.Parse(ChecksummedText.RemoveChecksum(SafeFile.Read(file)).ToArray());
        return journal.RootElement.EnumerateObject().ToDictionary(static entry => entry.Name, static entry => Encoding.UTF8.GetBytes(entry.Value.GetRawText()));
    }

    public void Delete() => SafeFile.Delete(file);
}
