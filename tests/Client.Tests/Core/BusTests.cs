using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Tests.Core;

/// <summary>Tests the bus, which delivers messages inside the client.</summary>
public sealed class BusTests : IDisposable
{
    /// <summary>A kind of message that only the tests use, so that it can carry anything.</summary>
    private const SysMessageTypes _kind = (SysMessageTypes)9000;

    private readonly BareEngine _engine = new();
    private readonly SysMessageMgr _bus = SysMessageMgr.GetInstance();
    private readonly List<string> _heard = [];

    [Fact]
    public void Posted_messages_are_delivered_in_order()
    {
        _bus.RegiesterMessage(_kind, (_, result, _) =>
        {
            _heard.Add($"{result}");
            if (result == 0)
            {
                _bus.PostMessage(_kind, 1000, null); // while the other messages are being delivered
            }
            return true;
        });

        // The queue of the bus has to grow for so many messages.
        var posted = Enumerable.Range(0, 120).ToList();
        posted.ForEach(number => _bus.PostMessage(_kind, number, null));
        Assert.Empty(_heard);

        _bus.DeliverPosted();
        Assert.Equal(posted.Append(1000).Select(number => $"{number}"), _heard);
    }

    [Fact]
    public void Handler_registered_twice_is_called_once_per_message_until_removed()
    {
        _bus.RegiesterMessage(_kind, First); // removes itself when it is called
        _bus.RegiesterMessage(_kind, Second);
        _bus.RegiesterMessage(_kind, First); // moves the handler behind the second one

        _bus.SendMessage(_kind, 0, null);
        Assert.Equal(["second", "first"], _heard);

        _heard.Clear();
        _bus.SendMessage(_kind, 0, null);
        Assert.Equal(["second"], _heard);
    }

    [Fact]
    public void Each_message_has_its_own_payload()
    {
        var heard = new List<object?>();
        object[] posted = [new SM_Integer(3), new SM_GridPosition(1.5f, 2), new SM_AddArmyText(7, 1, 2, 30, 0, 4, 5)];
        _bus.RegiesterMessage(_kind, (_, _, data) =>
        {
            heard.Add(data);
            return true;
        });
        posted.ForEach(data => _bus.PostMessage(_kind, 0, data));
        _bus.DeliverPosted();
        Assert.Equal(posted, heard);
    }

    [Fact]
    public void Failing_handler_does_not_stop_the_others()
    {
        _bus.RegiesterMessage(_kind, (_, _, _) => throw new InvalidOperationException("fails"));
        _bus.RegiesterMessage(_kind, Second);
        _bus.PostMessage(_kind, 0, null);
        _bus.PostMessage(_kind, 1, null);

        var errors = Deliver();

        Assert.Equal(["second", "second"], _heard);
        Assert.All(errors, error => Assert.Contains($"on {_kind}: System.InvalidOperationException: fails", error));
        Assert.Equal(2, errors.Count);
    }

    [Fact]
    public void Payload_of_the_wrong_type_is_not_delivered()
    {
        _bus.Listen<string>(_kind, _heard.Add);
        _bus.PostMessage(_kind, 0, 7);
        _bus.PostMessage(_kind, 0, "mail");

        Assert.Equal([$"The payload of {_kind} is Int32, but the handler expects String"], Deliver());
        Assert.Equal(["mail"], _heard);
    }

    public void Dispose() => _engine.Dispose();

    /// <summary>Delivers the posted messages, and returns what is written to the log in the meantime.</summary>
    private List<string> Deliver()
    {
        var logged = new List<string>();
        void Note(LogLevel level, string text) => logged.Add(text);
        Log.Enabled = false; // only turns off the console, since the errors are expected
        Log.Written += Note;
        _bus.DeliverPosted();
        Log.Written -= Note;
        Log.Enabled = true;
        return logged;
    }

    private bool First(SysMessageTypes kind, int result, object? data)
    {
        _heard.Add("first");
        _bus.UnRegiesterMessage(_kind, First);
        return true;
    }

    private bool Second(SysMessageTypes kind, int result, object? data)
    {
        _heard.Add("second");
        return true;
    }
}
