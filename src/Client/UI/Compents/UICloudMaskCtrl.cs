using Vantor.Game.Map;

namespace Vantor.UI;

/// <summary>Passes the animated values of the clouds to their material, and the events of their animation to the camera.</summary>
[ForContent]
public sealed class UICloudMaskCtrl : Component
{
    // The clouds are shaded from colour A to colour B. Darker clouds have the second pair.
    public Color ColorNormalA = Color.White;
    public Color ColorNormalB = Color.Parse("#BFDDF5");
    public Color ColorDarkA = Color.Parse("#8FA9CC");
    public Color ColorDarkB = Color.Parse("#5F7CA8");
    public Image myImage = null!;

    /// <summary>How far the clouds are closed, from 0 to 1.</summary>
    public float InputVal;

    /// <summary>The colour of the clouds while they close: 0 becomes darker, 1 stays bright, 2 becomes brighter, 3 stays dark.</summary>
    public int CloudState = 1;
    /// <summary>Speed at which the clouds drift.</summary>
    public float SpeedVal = 1;
    /// <summary>How fine the pattern of the clouds is: at 2, they are half as large as at 1.</summary>
    public float TilingVal = 1;
    /// <summary>Whether the look of the clouds is updated in every frame.</summary>
    public bool isTurn = true;

    /// <summary>Passes these values to the material.</summary>
    /// <param name="a">How far the clouds are closed, from 0 to 1.</param>
    /// <param name="state">Their colour, see <see cref="CloudState"/>.</param>
    public void CloudStateChange(float a, int state, float speed, float tiling)
    {
        var material = myImage.Material;
        if (material == null)
        {
            return;
        }
        var darkness = state switch
        {
            0 => a,
            1 => 0,
            2 => 1 - a,
            3 => 1,
            _ => -1, // the clouds keep their colours
        };
        if (darkness >= 0)
        {
            material.SetColor("_ColorA", Color.Lerp(ColorNormalA, ColorDarkA, darkness));
            material.SetColor("_ColorB", Color.Lerp(ColorNormalB, ColorDarkB, darkness));
        }
        material.SetFloat("_Alpha", a);
        material.SetFloat("_Speed", speed);
        material.SetFloat("_Tiling", tiling);
    }

    // The clouds' animation calls these five methods by their names. All except searchOverFunction mean that the clouds cover the screen, so that the
    // scene behind them can change.
    public void switchFuntion() => CameraMove.GetInstance().switchFuntion(); // on the way to another view

    public void Map_Home() => CameraMove.GetInstance().Map_Home(); // when the player returns to their island, or begins or ends a visit

    public void ResearchFunction() => CameraMove.GetInstance().ResearchFunction(); // on the way to the next opponent

    public void searchOverFunction() => CameraMove.GetInstance().searchOverFunction(); // the clouds have opened over the battlefield

    public void BackFuntion() => CameraMove.GetInstance().BackFuntion(); // on the way back from a battle

    protected override void LateFrame()
    {
        if (isTurn && myImage.IsActive)
        {
            CloudStateChange(InputVal, CloudState, SpeedVal, TilingVal);
        }
    }
}
