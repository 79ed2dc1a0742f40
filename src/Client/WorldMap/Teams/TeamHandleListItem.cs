using MapMsg;

namespace Vantor.UI.Team;

/// <summary>A player who waits for an answer.</summary>
public sealed class TeamHandleListItem : SkinPart
{
    private ST_MAP_PLAYER_SIMPLE_INFO? _data;
    private Action<ulong, bool>? _answer;

    /// <param name="answer">Is given the player, and whether he is refused.</param>
    public void Init(ST_MAP_PLAYER_SIMPLE_INFO data, Action<ulong, bool> answer)
    {
        _data = data;
        _answer = answer;
        Controls.Get<Label>("Text_Name").Text = Label.Escape(data.Name);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{data.Lvl}";
        Controls.Get<Image>("PlayerImg").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(data.FaceId);
    }

    protected override void Created()
    {
        Controls.OnClick("Btn_Accept", () => _answer?.Invoke(_data!.UserId, false));
        Controls.OnClick("Btn_Refuse", () => _answer?.Invoke(_data!.UserId, true));
    }
}
