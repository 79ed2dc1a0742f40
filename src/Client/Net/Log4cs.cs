using System.Text;
using Vantor.Net.Base;
using Vantor.Net.Msg.Base;

namespace Vantor.Net;

/// <summary>Sends log records to a developer's log viewer. Not part of the game: add it to an object and connect it by hand.</summary>
public sealed class Log4cs : Component
{
    private const int _headSize = 4;
    private const int _textSize = 256;

    private readonly ClientSocket _Socket = new();
    private readonly Queue<byte[]> _records = new();

    public void Connect(string IP, int Port) => _Socket.Connect(IP, Port);

    /// <summary>Tells whose log this is.</summary>
    public void Init(uint UserId)
    {
        var position = _headSize;
        BufferTools.WriteBuffer(Begin(LogMessageType.LMT_INIT, 4), ref position, UserId);
    }

    public void Clear() => Begin(LogMessageType.LMT_CLEAR, 0);

    /// <summary>Texts are ASCII and cut at 256 letters.</summary>
    public void Add(uint Source, uint Type, string Text)
    {
        var record = Begin(LogMessageType.LMT_ADD, 8 + _textSize);
        var position = _headSize;
        BufferTools.WriteBuffer(record, ref position, Source);
        BufferTools.WriteBuffer(record, ref position, Type);
        Encoding.ASCII.GetBytes(Text.AsSpan(0, Math.Min(Text.Length, _textSize)), record.AsSpan(position));
    }

    protected override void Frame()
    {
        if (!_Socket.IsConnected)
        {
            return;
        }
        var length = 0;
        while (_records.TryPeek(out var record) && length + record.Length <= _Socket.SendBuffSize)
        {
            _records.Dequeue().CopyTo(_Socket.SendBuff, length);
            length += record.Length;
        }
        if (length > 0)
        {
            _Socket.SendBuf(length);
        }
    }

    protected override void Destroyed() => _Socket.Disconnect();

    private byte[] Begin(LogMessageType type, int length)
    {
        var record = new byte[_headSize + length];
        var position = 0;
        BufferTools.WriteBuffer(record, ref position, (ushort)record.Length);
        BufferTools.WriteBuffer(record, ref position, (ushort)type);
        _records.Enqueue(record);
        return record;
    }
}
