using Vantor.Battle.Define;
using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>The points of a model on which things can hang, and what hangs there.</summary>
public sealed class Comp_HangPoint : IAutoReset
{
    public Transform? point_VRot;
    public Transform? point_HRot;
    public Transform? point_HpBar;
    public Transform? point_Top;
    public Transform? point_Body;
    public Transform? point_Bottom;
    public Transform? point_Fire;
    public Transform? point_Root;

    private readonly List<ActorTrans> _ornaments = [];

    /// <summary>The model's feet when it lacks the point.</summary>
    /// <param name="socketPath">The name of the point for <see cref="E_HangPoint.None"/>.</param>
    public Transform? GetHangPoint(E_HangPoint point, string? socketPath = null)
    {
        var found = point switch
        {
            E_HangPoint.None => point_Root == null || string.IsNullOrEmpty(socketPath) ? null : point_Root.DeepFindChild(socketPath),
            E_HangPoint.Fire => point_Fire,
            E_HangPoint.Top => point_Top,
            E_HangPoint.Body => point_Body,
            E_HangPoint.UI_StatusBar => point_HpBar,
            E_HangPoint.H_RotPoint => point_HRot,
            E_HangPoint.V_RotPoint => point_VRot,
            _ => null,
        };
        return found == null ? point_Bottom : found;
    }

    public void AddOrnament(ActorTrans ornament) => _ornaments.Add(ornament);

    public void Reset()
    {
        foreach (var ornament in _ornaments)
        {
            Recycle_ATransform(ornament);
        }
        _ornaments.Clear();
        (point_VRot, point_HRot, point_HpBar, point_Top) = (null, null, null, null);
        (point_Body, point_Bottom, point_Fire, point_Root) = (null, null, null, null);
    }

    /// <summary>An actor goes back to its pool. An object around it, or one without an actor, is destroyed.</summary>
    private static void Recycle_ATransform(ActorTrans ornament)
    {
        var actor = ornament.uTransform == null ? null : ornament.uTransform.Owner.GetComponentInChildren<Actor>();
        if (actor != null)
        {
            Sys_ActorPoolMgr.ReturnActor(actor);
        }
        if (actor == null || actor.Owner != ornament.uTransform!.Owner)
        {
            ornament.DestroyATranform();
        }
    }
}
