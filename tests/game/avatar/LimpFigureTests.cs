/*
 * Lets a person fall limp on a bare floor, then raises him, and compares where he stands with the
 * resting place noted before GetUp.
 */
using Engine.Animation;
using Engine.Physics;
using Game.Avatar;
using Game.Content;
using Tests.Engine.Physics;

namespace Tests.Game.Avatar;

public class LimpFigureTests : PhysicsTest
{
    [Fact]
    public void Somebody_struck_down_lies_where_he_fell_and_stands_up_there()
    {
        Floor();
        var thing = new SceneObject("somebody");
        var body = Person.Embody(thing, People.Baker, Movements.Townsfolk);
        var mover = thing.Add(new CapsuleMover());
        var limp = thing.Add(new LimpFigure());
        Frames(10);
        limp.Fall(new(6, 3, 0));
        Frames(400);

        Assert.True(limp.IsAtRest);
        Assert.False(mover.Enabled);
        Assert.True(body.Bone("head").Translation.Y < 0.5f);
        Assert.True(thing.Transform.Position.X > 1);
        Assert.True(Vector3.Distance(body.Bone("hips").Translation, limp.Ragdoll.Middle) < 0.2f);

        var lay = limp.Ragdoll.Middle;
        // Asked before GetUp, while he still lies, so that the clip begins from the side he is on.
        string clip = limp.LiesOnBack ? "Get Up Back" : "Get Up";
        limp.GetUp();
        body.Play(clip);
        Frames(200);
        Assert.True(body.Bone("head").Translation.Y > 1.2f);
        // The middle of a lying body is a little above the floor, so its height is dropped before
        // the places are compared.
        Assert.True(Vector3.Distance(lay with { Y = 0 }, thing.Transform.Position) < 0.3f);
        Assert.True(mover.IsOnStableGround);
    }
}
