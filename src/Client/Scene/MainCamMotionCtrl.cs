/*
 * Drives camera shakes through an Animator and switches weather objects found by path below this
 * transform. Created fetches the animator and selects clear weather. Shakes start from a direct
 * CamDoShake call or from IsShake, which Frame turns into one call with the public ani values.
 */
namespace Vantor.Game;

/// <summary>Shakes the main camera, and shows the weather in front of it.</summary>
public sealed class MainCamMotionCtrl : Component
{
    /// <summary>Shakes once, by the three values below.</summary>
    public bool IsShake;
    public float aniSpeed = 2;
    public float aniX = 1;
    public float aniZ = 1;

    private Animator? camAni;

    /// <summary>Clear weather, or rain.</summary>
    public void ScreenFxsSwitch(bool isNormal)
    {
        Show(CameraRig.Weather + "/normal", isNormal);
        Show(CameraRig.Weather + "/rain", !isNormal);
    }

    /// <summary>
    /// Switches only the parent object, so the choice between normal and rain beneath it is kept.
    /// </summary>
    public void ScreenFxOnOff(bool isOn) => Show(CameraRig.Weather, isOn);

    public void CamDoShake(float speed, float xOfs, float zOfs)
    {
        // Cleared before the null check, so a request made without an animator is dropped instead
        // of repeating every frame.
        IsShake = false;
        if (camAni != null)
        {
            camAni.SetFloat("_speed", speed);
            camAni.SetFloat("_x", xOfs);
            camAni.SetFloat("_z", zOfs);
            camAni.SetTrigger("_shake");
        }
    }

    public void ShakeTypeA() => CamDoShake(4, 0.2f, 0);

    public void ShakeTypeB() => CamDoShake(2, 0.4f, 0.05f);

    protected override void Created()
    {
        camAni = GetComponent<Animator>();
        ScreenFxsSwitch(true);
    }

    protected override void Frame()
    {
        if (IsShake)
        {
            CamDoShake(aniSpeed, aniX, aniZ);
        }
    }

    private void Show(string path, bool isShown)
    {
        var effect = Transform.Find(path);
        if (effect != null)
        {
            effect.Owner.SetActive(isShown);
        }
    }
}
