namespace Vantor.Data.UI;

/// <summary>Table of the animations for user interface objects. They consist of tweens or of curves.</summary>
[Table("AnimationList.txt")]
public sealed class UIAnimationInfoALL
{
    /// <summary>Animations that consist of tweens, keyed by animation id.</summary>
    public Dictionary<int, UIAnimationInfo_DoTween_List> _DoTween_List;
    /// <summary>Animations that consist of curves, keyed by animation id.</summary>
    public Dictionary<int, UIAnimationInfo_Curve_List> _Curve_List;
}

/// <summary>Base record of both types of animation. Files store its members after those of the derived record.</summary>
public class UIAnimationInfo_Base
{
    /// <summary>1 for an animation of tweens, 2 for one of curves.</summary>
    public int Type;
}

/// <summary>An animation that consists of tweens.</summary>
public sealed class UIAnimationInfo_DoTween_List : UIAnimationInfo_Base
{
    /// <summary>Duration in seconds; -1 to end with the last tween. All other times of animations are in seconds, too.</summary>
    public float Duration;
    /// <summary>Delay from one object to the next if the animation is played for several objects.</summary>
    public float Interval;
    public List<UIAnimationInfo_DoTween> _List;
}

/// <summary>A tween of an animation, such as a movement.</summary>
public sealed class UIAnimationInfo_DoTween
{
    // The types of tweens. An ease is a number of the engine's enum Ease.
    //  1 moves to an x coordinate that the code passes. p1: ease
    //  2 fades. p1: first opacity, p2: last opacity
    //  3 moves by a distance. p1 to p3: distance, p4: ease
    //  4 waits.
    //  5 sets the position at once. p1 to p3: position, or distance if p4 is 0
    //  6 scales. p1: scale, p2: ease
    //  7 sets the scale at once. p1 to p3: scale
    //  8 rotates. p1 to p3: angles, p4: ease
    //  9 sets the rotation at once. p1 to p3: angles
    // 10 moves to a position. p1 to p3: position, p4: ease
    // 11 scales in x. p1: scale, p2: ease
    // 12 scales in y. p1: scale, p2: ease
    // 13 sets the opacity at once. p1: opacity
    /// <summary>What the tween does: a number from 1 to 13. A list in this class explains the numbers.</summary>
    public int Type;
    /// <summary>Seconds from the start of the animation; -1 to start after the previous tween.</summary>
    public float StartTime;
    /// <summary>Duration of the tween in seconds. For type 10, a negative value is a speed instead: -5 means 5 units per second.</summary>
    public float time;
    /// <summary>An x value, scale, opacity or ease, depending on <see cref="Type"/>.</summary>
    public float p1;
    /// <summary>A y value, the last opacity or the ease, depending on <see cref="Type"/>.</summary>
    public float p2;
    /// <summary>A z value for some types.</summary>
    public float p3;
    /// <summary>The ease, or whether the position is absolute, depending on <see cref="Type"/>.</summary>
    public float p4;
}

/// <summary>An animation that consists of curves.</summary>
public sealed class UIAnimationInfo_Curve_List : UIAnimationInfo_Base
{
    /// <summary>Duration in seconds; -1 for the length of the longest curve.</summary>
    public float Duration = -1;
    public List<UIAnimationInfo_Curve> CurveInfo_List;
}

/// <summary>The curve that one property of the object follows.</summary>
public sealed class UIAnimationInfo_Curve
{
    /// <summary>
    /// The property that is animated: 0 and 1 position x and y; 3, 4 and 10 rotation x, y and z; 5 opacity of the object with its children; 6 and 7
    /// scale x and y; 8 opacity of the picture; 9 how much of the picture is filled.
    /// </summary>
    public int Type;
    /// <summary>How the curve continues before its first key, a number of the engine's CurveWrap.</summary>
    public byte preWrapMode;
    /// <summary>How the curve continues after its last key, a number of the engine's CurveWrap.</summary>
    public byte postWrapMode;
    public List<UIAnimationInfo_Curve_Key> _KeyList;
}

/// <summary>A point of a curve.</summary>
public sealed class UIAnimationInfo_Curve_Key
{
    /// <summary>Time of the key in seconds.</summary>
    public float time;
    public float value;
    /// <summary>Slope of the curve before the key.</summary>
    public float inTangent;
    /// <summary>Slope of the curve after the key.</summary>
    public float outTangent;
    /// <summary>Length of the tangent before the key, as a share of the time to the previous key.</summary>
    public float inWeight;
    /// <summary>Length of the tangent after the key, as a share of the time to the next key.</summary>
    public float outWeight;
    /// <summary>Which weights count: 0 none, 1 <see cref="inWeight"/>, 2 <see cref="outWeight"/>, 3 both.</summary>
    public byte weightedMode;
    [Unread] public int tangentMode;
}
