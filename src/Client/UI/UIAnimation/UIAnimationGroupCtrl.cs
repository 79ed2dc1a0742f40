namespace Vantor.UI.UIAnimation;

/// <summary>
/// Plays the animations of several objects together. With
/// <c>&lt;Add component="UIAnimationGroupCtrl" Groups="1:GO_Top,GO_Bottom 2:GO_Left" /&gt;</c>, group 1 plays the animations with index 1 of
/// GO_Top and GO_Bottom.
/// </summary>
[ForContent]
public sealed class UIAnimationGroupCtrl : Component
{
    /// <summary>The groups with the names of their members, which must be below this object in the hierarchy.</summary>
    public string Groups = "";

    private Dictionary<int, List<UIAnimationCtrl>>? AnimationGroupList;

    /// <summary>Despite its name, the number of the group's animations that are still playing.</summary>
    private int StopCount;

    /// <summary>Whether any group has been played.</summary>
    public bool Played { get; private set; }

    /// <summary>Plays the animations of a group, except those of hidden members.</summary>
    /// <param name="AutoKill">Whether the animations are forgotten at their end. Otherwise they can be played again, or backwards.</param>
    /// <param name="callback">Called when all of these animations are over; never if there are none, or if one is endless.</param>
    public void Play(int GroupId, bool AutoKill = true, UIAnimationOver? callback = null, object? obj = null)
    {
        const int noAnimation = -1;
        Played = true;
        StopCount = 0;
        foreach (var member in MembersOf(GroupId))
        {
            if (member.Owner.ActiveInHierarchy && member.Play(GroupId, listPosition: 1, AutoKill, OnMemberOver) != noAnimation)
            {
                StopCount++;
            }
        }

        void OnMemberOver(object? _)
        {
            if (--StopCount == 0)
            {
                callback?.Invoke(obj);
            }
        }
    }

    public void PlayBackwards(int GroupId) => MembersOf(GroupId).ForEach(static member => member.PlayBackwards());

    public void PlayForwards(int GroupId) => MembersOf(GroupId).ForEach(static member => member.PlayForward());

    public void Rewind(int GroupId) => MembersOf(GroupId).ForEach(static member => member.Rewind());

    private List<UIAnimationCtrl> MembersOf(int group)
    {
        AnimationGroupList ??= Groups.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static text => text.Split(':'))
            .ToDictionary(static parts => int.Parse(parts[0]), parts => FindMembers(parts[1].Split(',')));
        return AnimationGroupList.GetValueOrDefault(group) ?? [];
    }

    private List<UIAnimationCtrl> FindMembers(string[] names) =>
        Owner.GetComponentsInChildren<UIAnimationCtrl>(includeInactive: true).FindAll(member => names.Contains(member.Owner.Name));
}
