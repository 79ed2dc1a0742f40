/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SerializeTool
{
    public void CustumSerializ_Write(Stream stream, ushort value) => CustumSerializ_Write(stream, (short)value);

    public void CustumSerializ_Write(Stream stream, ulong value) => CustumSerializ_Write(stream, (long)value);

    public void CustumSerializ_Read(byte[] buf, ref int offset, out string value) => ReadText(buf, ref offset, out value);
}
