using Vantor.Game.WorldMap;

namespace Vantor.UI.Team;

/// <summary>The menu for a member of the team, with buttons such as "make captain".</summary>
public sealed class TeamMemberMenu : UIBase_Tips
{
    /// <summary>Space between the member's name and the menu.</summary>
    private const float _gap = 10;

    private TeamMgr? _mgr;

    /// <summary>Whether the member is still in the same place, and has the same buttons.</summary>
    private Func<bool> _isUpToDate = static () => false;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Team.Prefab.TeamMemberMenu_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed; a click beside the menu only closes the menu

    public override void OnCreate()
    {
    }

    public override void OnClosed()
    {
        _mgr?.onTeamExit -= CloseOutdated;
        _mgr?.onTeamListChanged -= CloseOutdated;
        base.OnClosed();
    }

    public void Show(TeamMgr mgr, TeamMemberItem member)
    {
        if (TeamController.singleton.GetSimpleMemberInfo(member.memberId) is not { } info)
        {
            Close();
            return;
        }
        _mgr = mgr;
        _mgr.onTeamExit += CloseOutdated;
        _mgr.onTeamListChanged += CloseOutdated;
        var buttons = TeamMgr.GetButtons(info.userId);
        _isUpToDate = () => member.memberId == info.userId && TeamMgr.GetButtons(info.userId).SequenceEqual(buttons);
        foreach (var kind in buttons)
        {
            var button = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Team.Prefab.TeamOperationBtn_prefab, Controls.Get("GO_Buttons").Transform)!;
            button.Name = kind.ToString();
            button.AddComponent<TeamOperationBtn>().Init(kind, TeamMgr.GetLabel(kind), () =>
            {
                Close();
                mgr.Click(kind, info);
            });
        }
        var transform = (RectTransform)SkinObject.Transform;
        var memberTransform = (RectTransform)member.Transform;
        Layout.Rebuild(transform);
        var belowMember = memberTransform.TransformPoint(new Vector3(memberTransform.Rect.Center.X, memberTransform.Rect.Min.Y - _gap, 0));
        TipPlace.Put(transform, belowMember, pivot: new Vector2(0.5f, 1)); // the middle of the menu's upper edge
    }

    /// <summary>Closes the menu if other buttons apply after a change in the team. It stays open otherwise, so that nobody can keep the player from leaving.</summary>
    private void CloseOutdated()
    {
        if (!_isUpToDate())
        {
            Close();
        }
    }
}
