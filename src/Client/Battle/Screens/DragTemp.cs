namespace Vantor.UI.Battle;

/// <summary>The drag of a hero's card. All cards share it: only one can be dragged at a time.</summary>
internal struct DragTemp
{
    /// <summary>Whose card it is; 0 for none.</summary>
    public int dragArmyID;

    /// <summary>Points from where the finger was put down.</summary>
    public float dragDist;

    /// <summary>Frames since the last search for an enemy.</summary>
    public int frameCnt;

    /// <summary>Where the picture lies in its card.</summary>
    public Vector3 beginDragRectPos;

    /// <summary>Where on the field the hero is seen.</summary>
    public Vector3 lastDragPos;

    /// <summary>The enemy with the mark; below 1 for none.</summary>
    public int tgtMarkID;

    /// <summary>The finger has left the card.</summary>
    public bool dragingOutDist;
}
