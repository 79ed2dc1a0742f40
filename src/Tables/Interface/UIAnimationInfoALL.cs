namespace Vantor.Data.UI;

/// <summary>Animations of interface objects, made of tweens or of curves.</summary>
[Table("AnimationList.txt")]
public sealed class UIAnimationInfoALL
{
    /// <summary>By animation id, like the curves.</summary>
    public Dictionary<int, UIAnimationInfo_DoTween_List> _DoTween_List;
    public Dictionary<int, UIAnimationInfo_Curve_List> _Curve_List;
}

/// <summary>What both kinds of animation have in common. It follows the members of the derived record in the file.</summary>
public class UIAnimationInfo_Base
{
    /// <summary>The kind of player that plays it.</summary>
    public int Type;
}

public sealed class UIAnimationInfo_DoTween_List : UIAnimationInfo_Base
{
    /// <summary>Seconds, like all times here.</summary>
    public float Duration;
    public float Interval;
    public List<UIAnimationInfo_DoTween> _List;
}

public sealed class UIAnimationInfo_DoTween
{
    /// <summary>The kind of tween, which decides what the parameters mean.</summary>
    public int Type;
    public float StartTime;
    public float time;
    public float p1;
    public float p2;
    public float p3;
    public float p4;
}

public sealed class UIAnimationInfo_Curve_List : UIAnimationInfo_Base
{
    /// <summary>-1 for as long as the longest curve.</summary>
    public float Duration = -1;
    public List<UIAnimationInfo_Curve> CurveInfo_List;
}

public sealed class UIAnimationInfo_Curve
{
    /// <summary>The property that is animated.</summary>
    public int Type;
    public byte preWrapMode;
    public byte postWrapMode;
    public List<UIAnimationInfo_Curve_Key> _KeyList;
}

public sealed class UIAnimationInfo_Curve_Key
{
    public float time;
    public float value;
    public float inTangent;
    public float outTangent;
    public float inWeight;
    public float outWeight;
    public byte weightedMode;
    public int tangentMode;
}
