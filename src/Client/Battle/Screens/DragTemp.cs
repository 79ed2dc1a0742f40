namespace Vantor.UI.Battle;

/// <summary>The state of the card that is being dragged. All cards share this state, because only one can be dragged at a time.</summary>
internal struct DragTemp
{
    /// <summary>Army id of the dragged hero; 0 for none.</summary>
    public int dragArmyID;

    /// <summary>Distance of the finger from the point where it was put down, in screen points.</summary>
    public float dragDist;

    /// <summary>Frames since the last search for a target.</summary>
    public int frameCnt;

    /// <summary>Position of the hero's picture in the card before the drag.</summary>
    public Vector3 beginDragRectPos;

    /// <summary>Position on the field where the hero is shown.</summary>
    public Vector3 lastDragPos;

    /// <summary>Entity id of the enemy that is marked as the hero's target; below 1 for none.</summary>
    public int tgtMarkID;

    /// <summary>Whether the finger has moved far enough for the hero to be shown on the field.</summary>
    public bool dragingOutDist;
}
