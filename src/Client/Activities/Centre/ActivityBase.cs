using Vantor.Data.Language;
using Vantor.Sys.SysMessage;

namespace Vantor.UI.Activity;

/// <summary>What a panel of activities shows of one of them. It hears the bus as long as it exists, seen or not.</summary>
public abstract class ActivityBase : Component
{
    private readonly List<(SysMessageTypes Kind, MessageCallback Callback)> _heard = [];

    /// <summary>Closes the panel, before the player is sent elsewhere. The panel sets this and the next before the view starts.</summary>
    public Action CloseActivity { get; set; } = static () => { };

    /// <summary>Something has changed on which tabs depend: whether they are there, and their red dots.</summary>
    public Action RefreshTab { get; set; } = static () => { };

    protected ControlIndex Controls => GetComponent<ControlIndex>()!;

    protected static string Text(int id, params string[] values) => GameStringMgr.GetInstance().GetGameString(id, values);

    protected void Hear(SysMessageTypes kind, Action<int, object?> handler)
    {
        MessageCallback callback = (_, result, data) =>
        {
            handler(result, data);
            return true;
        };
        _heard.Add((kind, callback));
        SysMessageMgr.GetInstance().RegiesterMessage(kind, callback);
    }

    protected void Hear(SysMessageTypes kind, Action handler) => Hear(kind, (_, _) => handler());

    protected override void Destroyed() => _heard.ForEach(static heard => SysMessageMgr.GetInstance().UnRegiesterMessage(heard.Kind, heard.Callback));
}
