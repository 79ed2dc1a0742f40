using System.Text;
using Vantor.FileHelper;

namespace Vantor.Sys.Chat.Data;

/// <summary>Reads and writes the chat's files. A file is a sequence of records without a header.</summary>
internal static class ChatFile
{
    public static void WriteText(BinaryWriter writer, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }

    /// <summary>Reads a text, which begins with its length.</summary>
    public static string ReadText(BinaryReader reader)
    {
        var remainingBytes = reader.BaseStream.Length - reader.BaseStream.Position;
        return Encoding.UTF8.GetString(reader.ReadBytes((int)Math.Min(reader.ReadInt32(), remainingBytes)));
    }

    /// <summary>Reads the records of a file. A damaged record and everything after it are cut off, so that records added later can be read.</summary>
    public static List<T> Read<T>(string path) where T : FileDataBase, new()
    {
        var records = new List<T>();
        using var file = File.Open(path, FileMode.Open);
        using var reader = new BinaryReader(file);
        var end = 0L;
        try
        {
            for (; end < file.Length; end = file.Position)
            {
                var record = new T();
                record.DeserializeData(reader);
                records.Add(record);
            }
        }
        catch (Exception error) when (error is EndOfStreamException or ArgumentException)
        {
            Log.Error("Exception " + error.Message);
            file.SetLength(end);
        }
        return records;
    }

    /// <param name="isCover">Whether the records replace the content of the file. Otherwise they are appended.</param>
    public static void Write<T>(string path, List<T> records, bool isCover) where T : FileDataBase
    {
        using var content = new MemoryStream();
        using var writer = new BinaryWriter(content);
        foreach (var record in records)
        {
            record.SerializeData(writer);
        }
        if (isCover || !File.Exists(path))
        {
            SafeFile.Write(path, content.ToArray());
            return;
        }
        using var file = File.Open(path, FileMode.Append);
        content.WriteTo(file);
    }
}
