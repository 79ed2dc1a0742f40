/// <summary>
/// Reads and writes the binary files of the design tables. <c>Read_X</c> and <c>Save_X</c> are generated for each
/// record X with a <see cref="TableAttribute"/>. A file contains only the fields of the record, in their order.
/// </summary>
public sealed partial class SerializeClass
{
    private static SerializeClass? _SerializeClass;

    /// <summary>The tool that writes single values, such as numbers and texts.</summary>
    private readonly SerializeTool aDT = new();

    private delegate void ReadRecord<T>(byte[] buf, ref int offset, T value);

    public static SerializeClass GetInstance() => _SerializeClass ??= new SerializeClass();

    private static void Read<T>(byte[] buf, T value, ReadRecord<T> read)
    {
        var offset = 0;
        try
        {
            read(buf, ref offset, value);
        }
        catch (IndexOutOfRangeException e)
        {
            throw new IndexOutOfRangeException($"{typeof(T).Name}: {e.Message}", e);
        }
        catch (ArgumentOutOfRangeException e)
        {
            throw new ArgumentOutOfRangeException($"{typeof(T).Name}: {e.Message}", e);
        }
    }

    /// <summary>Writes a table to a file. An existing file is only replaced after the whole table has been serialised.</summary>
    private void Save<T>(string fileName, T value, Action<SerializeTool, Stream, T> write)
    {
        using var table = new MemoryStream();
        write(aDT, table, value);
        using var file = File.Create(fileName);
        table.WriteTo(file);
    }
}
