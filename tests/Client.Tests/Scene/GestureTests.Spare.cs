using Vantor.Game;
using Vantor.Tests.UI;

namespace Vantor.Tests.Scenes;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class GestureTests
{
    [Theory]
    [InlineData(1000, false)]
    [InlineData(1000, true)]
    [InlineData(5000, false)] // beyond the limit of 3000
    public void Camera_jumps_or_glides_to_a_place_within_its_limits(float distance, bool isSmooth)
    {
        using var stage = new Stage();
        var camera = Camera.Main!;
        (camera.Transform.Position, camera.Transform.EulerAngles, camera.Far) = (new Vector3(0, 1500, -1500), new Vector3(45, 0, 0), 5000);
        var controller = CameraController2.Create(new SceneObject("Plain"), camera);
        controller.InitParam(
            zoomSpeed: 50, moveSpeed: 10, zoomMin: 1000, zoomMax: 3000, boundaryMin: new Vector2(-600), boundaryMax: new Vector2(600),
            CameraType.Drag, isSmooth, isClamp: true);
        var position = new Vector3(-500, 0, 600);

        controller.SetCameraPos(position, distance, new Vector3(60, 0, 0), isSmooth);
        Assert.Equal(isSmooth, MathF.Abs(controller.curCameraZoom - Math.Min(distance, 3000)) > 100); // only a gliding camera is still on its way
        stage.Pass(8);
        Assert.Equal(0, Vector3.Distance(position, controller.curLookTarget), 2f);
        Assert.Equal(Math.Min(distance, 3000), controller.curCameraZoom, 2f);

        controller.LookAtTarget(new Vector3(900, 0, 0)); // outside the permitted area, which ends at 600
        Assert.Equal(0, Vector3.Distance(new Vector3(600, 0, 0), controller.curLookTarget), 2f);
        controller.SetCameraZoom(2000);
        stage.Pass(8);
        Assert.Equal((600, 2000), (MathF.Round(controller.curLookTarget.X), MathF.Round(controller.curCameraZoom)));

        // The mouse wheel moves the camera closer, and towards the pointer. The scroll of 0.1, times the zoomSpeed of 50, makes 5 steps of 5 percent.
        controller.inputController.onScrollMouse!(new Vector3(0, Screen.Height / 2, 0), 0.1f);
        controller.inputController.onScrollMouseStop!();
        stage.Pass(8);
        Assert.Equal(2000 * MathF.Pow(0.95f, 5), controller.curCameraZoom, 2f);
        Assert.InRange(controller.curLookTarget.X, 200, 590);
    }
}
