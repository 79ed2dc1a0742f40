using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Text;
using Vantor.Net.Base;
using Vantor.Tools;

namespace Vantor.Net;

/// <summary>Sends warnings and errors to the log server. The component destroys itself when the connection is closed.</summary>
public sealed class Log4cs : Component
{
    private const int _textLength = 256;

    private readonly ConcurrentQueue<byte[]> _records = new();
    private readonly ClientSocket _socket = new();

    /// <summary>Whether the settings contain a log server.</summary>
    public static bool IsWanted => BuildSettings.Get("LogIP") != "";

    /// <summary>Sends the player's id to the log server, and makes it delete the player's earlier records.</summary>
    public void Init(ulong user)
    {
        Add(LogMessageType.LMT_INIT, text: "", textLength: 0, (int)user);
        Add(LogMessageType.LMT_CLEAR, text: "", textLength: 0);
    }

    /// <param name="source">Where the text comes from; 0 for the game.</param>
    /// <param name="type">The severity, a <see cref="LogLevel"/>.</param>
    /// <param name="text">Up to 256 ASCII characters. Anything else is lost.</param>
    public void AddLog(int source, int type, string text) => Add(LogMessageType.LMT_ADD, text, _textLength, source, type);

    protected override void Created()
    {
        _socket.Connect(BuildSettings.Get("LogIP"), int.Parse(BuildSettings.Get("LogPort")));
        Log.ProblemLogged += OnProblemLogged;
    }

    protected override void Frame()
    {
        if (_socket.IsClosed)
        {
            Destroy(this);
            return;
        }
        var length = 0;
        var isConnected = _socket.Port != 0;
        while (isConnected && _records.TryPeek(out var record) && length + record.Length <= _socket.SendBuffSize)
        {
            record.CopyTo(_socket.SendBuff, length);
            length += record.Length;
            _records.TryDequeue(out _);
        }
        if (length > 0)
        {
            _socket.SendBuf(length);
        }
    }

    protected override void Destroyed()
    {
        Log.ProblemLogged -= OnProblemLogged;
        _socket.Disconnect();
    }

    /// <summary>Called for each warning and error, on any thread.</summary>
    private void OnProblemLogged(LogLevel level, string message) => AddLog(source: 0, (int)level, LogFile.WithoutSecrets(message));

    private void Add(LogMessageType type, string text, int textLength, params ReadOnlySpan<int> numbers)
    {
        const int headSize = 4;
        var record = new byte[headSize + (numbers.Length * sizeof(int)) + textLength];
        BinaryPrimitives.WriteInt16LittleEndian(record, (short)record.Length);
        BinaryPrimitives.WriteInt16LittleEndian(record.AsSpan(2), (short)type);
        for (var i = 0; i < numbers.Length; i++)
        {
            BinaryPrimitives.WriteInt32LittleEndian(record.AsSpan(headSize + (i * sizeof(int))), numbers[i]);
        }
        Encoding.ASCII.GetBytes(text.AsSpan(0, Math.Min(text.Length, textLength)), record.AsSpan(record.Length - textLength));
        _records.Enqueue(record);
    }
}
