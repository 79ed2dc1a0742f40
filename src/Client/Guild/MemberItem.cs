using GuildMsg;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.Guild;

/// <summary>A member in the list. His picture leads to his card, where officers decide on him.</summary>
public sealed class MemberItem : SkinPart
{
    private MEMBER_LIST_ITEM _member = new();
    private int _selfRank;

    /// <summary>The player looks at the member's card.</summary>
    public event Action<MEMBER_LIST_ITEM>? OnHeadBtnClickEvent;

    /// <param name="face">The control for the member's picture.</param>
    public static void Write(ControlIndex controls, MEMBER_LIST_ITEM member, string face)
    {
        controls.Get<Image>(face).Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(member.Face);
        controls.Get<Label>("Text_Name").Text = Label.Escape(member.Name);
        controls.Get<Label>("Text_Power").Text = UITools.GetInstance().ShowNumber(member.FightingPower);
        controls.Get<Label>("Text_Rank").Text = GetRankName(member.Rank);
        controls.Get<Label>("Text_OnLineState").Text = GetState(member);
    }

    public static string GetRankName(int rank)
    {
        const int master = 80031;
        return Text(master + Math.Clamp(rank, (int)EM_GuildRankType.E_MASTER, (int)EM_GuildRankType.E_MEMBER) - 1);
    }

    public void InitItem(MEMBER_LIST_ITEM member, int selfRank)
    {
        _member = member;
        _selfRank = selfRank;
        Write(Controls, member, "Image_Face");
    }

    protected override void Created() => Controls.OnClick("Image_Head", () =>
    {
        OnHeadBtnClickEvent?.Invoke(_member);
        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_member.UserId, ModuleType.Guild, _member.Rank, _selfRank);
    });

    /// <summary>"Online", or how long ago that was. After a week nobody counts any more.</summary>
    private static string GetState(MEMBER_LIST_ITEM member)
    {
        const int online = 80122;
        const long longest = 7 * UITools.OneDay;
        return member.OnLine ? $"<color=#B8F05A>{Text(online)}</color>"
            : UITools.GetInstance().ShowAge(Math.Min(SysMgr.Now - (long)member.OfflineTime, longest));
    }
}
