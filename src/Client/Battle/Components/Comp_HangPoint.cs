namespace Vantor.Battle.Components;

/// <summary>The points of a model to which objects can be attached, and the attached objects, which are called ornaments.</summary>
public sealed class Comp_HangPoint : IAutoReset
{
    // The points of the model; null if the model lacks a point.
    public Transform? point_VRot; // a part that could turn up and down; no model has it yet
    public Transform? point_HRot; // a part that turns left and right, such as a tower's gun
    public Transform? point_HpBar;
    public Transform? point_Top;
    public Transform? point_Body;
    public Transform? point_Bottom;
    public Transform? point_Fire; // where missiles leave the model
    public Transform? point_Root; // the model itself

    private readonly List<(ActorTrans Ornament, Entity Entity)> _ornaments = [];

    /// <summary>Returns a point of the model, or the point at its feet if the model lacks it.</summary>
    /// <param name="socketPath">Name of the point; only used with <see cref="E_HangPoint.None"/>.</param>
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

    /// <summary>Finds the points of a new model.</summary>
    public void InitHangingComp(Transform? model)
    {
        if (model == null)
        {
            throw new InvalidOperationException("uTransform为空，无法创建，请检查资源"); // "uTransform is null. Check the asset."
        }
        point_Root = model;
        point_Fire = FindPoint(E_HangPoint.Fire);
        point_Body = FindPoint(E_HangPoint.Body);
        point_Top = FindPoint(E_HangPoint.Top);
        point_HpBar = FindPoint(E_HangPoint.UI_StatusBar);
        point_HRot = FindPoint(E_HangPoint.H_RotPoint);
        point_VRot = FindPoint(E_HangPoint.V_RotPoint);
        point_Bottom = FindPoint(E_HangPoint.Bottom);
        point_Bottom = point_Bottom == null ? model : point_Bottom;

        Transform? FindPoint(E_HangPoint point) => model.DeepFindChild(point.GetName()!);
    }

    /// <param name="entity">For an effect or a missile: its entity; otherwise an empty one.</param>
    public void AddOrnament(ActorTrans ornament, Entity entity) => _ornaments.Add((ornament, entity));

    /// <summary>Removes all attached objects. Their models go back to the pools.</summary>
    public void RemoveOrnaments()
    {
        foreach (var (ornament, entity) in _ornaments)
        {
            // The ornament may be in use elsewhere by now.
            if (ornament.uTransform != null && point_Root != null && ornament.uTransform.IsChildOf(point_Root))
            {
                ornament.Recycle_ATransform();
                entity.Get<Comp_ActorNode>()?.InitTrans();
            }
        }
        _ornaments.Clear();
    }

    public void Reset()
    {
        RemoveOrnaments();
        point_VRot = null;
        point_HRot = null;
        point_HpBar = null;
        point_Top = null;
        point_Body = null;
        point_Bottom = null;
        point_Fire = null;
        point_Root = null;
    }
}
