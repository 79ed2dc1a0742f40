using MapMsg;

namespace Vantor.UI.Team;

/// <summary>The base class of rows in the lists of team invitations and applications: another player, with buttons to accept and refuse.</summary>
public abstract class TeamHandleListItem : SkinPart
{
    private ST_MAP_PLAYER_SIMPLE_INFO? _data;
    private Action? _closePanel;

    /// <summary>Begins when the row gets another name. Until it ends, a click was meant for the previous name.</summary>
    private ClickPause _clickPause;

    /// <param name="closePanel">Closes the list.</param>
    public void Init(ST_MAP_PLAYER_SIMPLE_INFO data, Action closePanel)
    {
        if (_data != null && _data.UserId != data.UserId)
        {
            _clickPause = ClickPause.Begin();
        }
        _data = data;
        _closePanel = closePanel;
        Controls.Get<Label>("Text_Name").Text = Label.Escape(data.Name);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{data.Lvl}";
        Controls.Get<Image>("PlayerImg").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(data.FaceId);
    }

    protected abstract void Accept(ulong userId);

    protected abstract void Refuse(ulong userId);

    protected void ClosePanel() => _closePanel?.Invoke();

    protected override void Created()
    {
        Controls.OnClick("Btn_Accept", () => Answer(Accept));
        Controls.OnClick("Btn_Refuse", () => Answer(Refuse));
    }

    private void Answer(Action<ulong> answer)
    {
        if (_clickPause.IsOver)
        {
            answer(_data!.UserId);
        }
    }
}
