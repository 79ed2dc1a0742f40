using System.Reflection;

/// <summary>
/// Reads and writes the binary files of the design tables: <c>Read_X</c> and <c>Save_X</c> for every record X marked with
/// <see cref="TableAttribute"/>, generated from the record. A file holds nothing but the fields of that record in their order.
/// </summary>
public sealed partial class SerializeClass
{
    private static SerializeClass? _SerializeClass;

    private readonly SerializeTool aDT = new();

    private delegate void ReadRecord<T>(byte[] buf, ref int offset, T value);

    public static SerializeClass GetInstance() => _SerializeClass ??= new SerializeClass();

    /// <summary>For whoever treats all tables alike: the <c>Read_X</c> of the record's type.</summary>
    public void Read(byte[] buf, object aValue) => Call("Read_", buf, aValue);

    /// <summary>The <c>Save_X</c> of the record's type.</summary>
    public void Save(string fileName, object aValue) => Call("Save_", fileName, aValue);

    private void Call(string operation, object file, object table) =>
        typeof(SerializeClass).GetMethod(operation + table.GetType().Name)!.Invoke(this, BindingFlags.DoNotWrapExceptions, null, [file, table], null);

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

    /// <summary>The file is replaced only once the whole table could be written.</summary>
    private void Save<T>(string fileName, T value, Action<SerializeTool, Stream, T> write)
    {
        using var table = new MemoryStream();
        write(aDT, table, value);
        using var file = File.Create(fileName);
        table.WriteTo(file);
    }
}
