using Vantor.Data.UI;
using Vantor.UI.UIAnimation.CurveAnimation;
using Vantor.UI.UIAnimation.DoTween;

namespace Vantor.UI.UIAnimation;

/// <summary>Plays the interface's animations. <see cref="Play"/> returns the RunningId that the other methods take.</summary>
public sealed partial class UIAnimationPlayer : Sys_Singleton<UIAnimationPlayer>
{
    /// <summary>The objects that play animations, by the type in an animation's record.</summary>
    private readonly Dictionary<int, IPlayer> PlayerList = new() { [1] = new DOTweenPlayer(), [2] = new CurveAnimationPlayer() };

    /// <summary>The table of animations, by their ids; null until it has been read.</summary>
    private Dictionary<int, UIAnimationInfo_Base>? UIAnimationInfo_BaseList;

    /// <summary>Id for the next started animation. 0 is used up before the main screen opens, so screens can use 0 for "no animation".</summary>
    private int _UIAnimationIndex;

    /// <summary>Starts an animation on an object. Returns null if the table doesn't contain the animation.</summary>
    /// <param name="IndexId">Position of the object in a list whose items begin their animations one after another.</param>
    /// <param name="AutoKill">Whether the animation is forgotten at its end. Otherwise it can be played again or backwards,
    /// until it is stopped.</param>
    /// <param name="args">Values that the animation needs from the caller, such as positions.</param>
    public UIAnimationPlayer_Result? Play(SceneObject target, int AnimationId, int IndexId = 0, bool AutoKill = true, params float[] args)
    {
        InitUIAnimationDataALL();
        return UIAnimationInfo_BaseList != null && UIAnimationInfo_BaseList.TryGetValue(AnimationId, out var info) && PlayerList.TryGetValue(info.Type, out var player)
            ? player.Play(target, AnimationId, info, IndexId, AutoKill, args)
            : null;
    }

    /// <summary>Stops and forgets an animation. A tween animation stays where it is. A curve animation jumps to its end if it has one.</summary>
    public void Stop(int RunningId) => CallPlayers(RunningId, static (player, id) => player.Stop(id));

    /// <inheritdoc cref="IPlayer.Complete"/>
    public void Complete(int RunningId) => CallPlayers(RunningId, static (player, id) => player.Complete(id));

    /// <inheritdoc cref="IPlayer.Rewind"/>
    public void Rewind(int RunningId) => CallPlayers(RunningId, static (player, id) => player.Rewind(id));

    public void PlayBackwards(int RunningId) => CallPlayers(RunningId, static (player, id) => player.PlayBackwards(id));

    public void PlayForward(int RunningId) => CallPlayers(RunningId, static (player, id) => player.PlayForward(id));

    public void Restart(int RunningId) => CallPlayers(RunningId, static (player, id) => player.Restart(id));

    /// <summary>Replaces the table of animations. Those that are playing continue, but can't be controlled any more.</summary>
    public void SetUIAnimationDataALL(UIAnimationInfoALL table)
    {
        UIAnimationInfo_BaseList = [];
        foreach (var (id, info) in table._DoTween_List)
        {
            UIAnimationInfo_BaseList[id] = info;
        }
        foreach (var (id, info) in table._Curve_List)
        {
            UIAnimationInfo_BaseList[id] = info;
        }
        Clear();
    }

    /// <inheritdoc cref="IPlayer.Clear"/>
    public void Clear()
    {
        foreach (var player in PlayerList.Values)
        {
            player.Clear();
        }
    }

    /// <summary>Reads the table of animations if necessary, because some animations play before all tables are loaded.</summary>
    /// <param name="force">Whether to read the table again if it has been read before.</param>
    public void InitUIAnimationDataALL(bool force = false)
    {
        if (!force && UIAnimationInfo_BaseList != null)
        {
            return;
        }
        var asset = ABResourcesFolder.GetInstance().data.UI.AnimationList_txt;
        if (AssetBundleLoader.GetInstance().SyncLoadAsset(asset) != null && SchemeTable.Decode<UIAnimationInfoALL>(asset) is { } table)
        {
            SetUIAnimationDataALL(table);
        }
    }

    /// <summary>Returns a new id, for an animation that starts.</summary>
    public int UIAnimationIndex() => _UIAnimationIndex++;

    private void CallPlayers(int id, Action<IPlayer, int> command)
    {
        foreach (var player in PlayerList.Values)
        {
            command(player, id);
        }
    }
}
