/*
 * Checks jointed bodies: a door on a hinge, and a figure that goes limp, comes to rest and gets up
 * again. Both are run frame by frame, because joints may drift or overshoot on the way and not
 * just at the end. The figure's test compares the ragdoll with Bones, its places at rest: Rest
 * gives a bone in the figure's own space and Now carries it into the world. Fall takes both
 * functions, and BodyOf, Parts and Place are read after it.
 */
using Engine.Animation;
using Engine.Physics;

namespace Tests.Engine.Physics;

public class JointTests : PhysicsTest
{
    [Fact]
    public void A_door_swings_to_its_limits_and_stays_on_its_hinge()
    {
        // The box is shifted by half its width, so the door's origin, which the hinge holds, lies
        // on its edge.
        var door = Make("door", new(0, 1, 0), new BoxCollider { Size = new(1, 2, 0.1f), Center = new(0.5f, 0, 0) },
            new Rigidbody { Mass = 20, AngularDrag = 1 }, new Hinge { From = -1.2f, To = 0 });
        var (body, hinge) = (door.Get<Rigidbody>()!, door.Get<Hinge>()!);
        Frames(2);
        body.AddForceAt(new(0, 0, 100), new(0.9f, 1, 0), ForceMode.Impulse);
        float widest = 0;
        for (var i = 0; i < 240; i++)
        {
            Frames(1);
            // Opening counts downwards from 0 to -1.2, so the smallest angle is the widest swing.
            widest = MathF.Min(widest, hinge.Angle);
        }
        Assert.InRange(widest, -1.35f, -1.15f);
        Assert.True(Vector3.Distance(new(0, 1, 0), door.Transform.Position) < 0.05f);

        // Switching the door off and on must leave the hinge working, so the door is struck again,
        // the other way. The point is given in the door's own space, as it no longer stands where
        // it began.
        door.Active = false;
        Frames(2);
        door.Active = true;
        Frames(2);
        body.AddForceAt(new(0, 0, -300), door.Transform.ToWorld(new(0.9f, 0, 0)), ForceMode.Impulse);
        Frames(240);
        Assert.InRange(hinge.Angle, -1.3f, 0.15f);
        Assert.True(Vector3.Distance(new(0, 1, 0), door.Transform.Position) < 0.05f);
    }

    /// <summary>A person of sticks, facing -Z, arms hanging.</summary>
    private static readonly Dictionary<string, Vector3> Bones = new()
    {
        ["hips"] = new(0, 0.95f, 0), ["spine"] = new(0, 1.05f, 0), ["chest"] = new(0, 1.2f, 0), ["neck"] = new(0, 1.45f, 0), ["head"] = new(0, 1.52f, 0),
        ["arm_l"] = new(-0.2f, 1.4f, 0), ["forearm_l"] = new(-0.22f, 1.12f, 0), ["hand_l"] = new(-0.23f, 0.86f, 0),
        ["arm_r"] = new(0.2f, 1.4f, 0), ["forearm_r"] = new(0.22f, 1.12f, 0), ["hand_r"] = new(0.23f, 0.86f, 0),
        ["thigh_l"] = new(-0.1f, 0.9f, 0), ["shin_l"] = new(-0.1f, 0.5f, 0), ["foot_l"] = new(-0.1f, 0.08f, 0),
        ["thigh_r"] = new(0.1f, 0.9f, 0), ["shin_r"] = new(0.1f, 0.5f, 0), ["foot_r"] = new(0.1f, 0.08f, 0),
    };

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0, 3, -12)]
    [InlineData(15, 8, 0)]
    public void A_figure_goes_limp_holds_together_and_comes_to_rest(float x, float y, float z)
    {
        Floor();
        var figure = new SceneObject("figure").At(new(0, 0.02f, 0), 0.7f);
        var ragdoll = figure.Add(new Ragdoll());
        ragdoll.Fall(Rest, Now, new(x, y, z));
        ragdoll.BodyOf("head")!.AddForce(new(0, 0, 10), ForceMode.Impulse);

        for (var i = 0; i < 600; i++)
        {
            Frames(1);
            foreach (var part in ragdoll.Parts)
            {
                var place = ragdoll.Place(part.Bone)!.Value;
                Assert.True(place.Position.Y > -0.05f, $"{part.Bone} sank to {place.Position.Y} in step {i}");
                // The root part hangs on nothing, so it has no joint to measure.
                if (part.Parent is not { } parent) continue;
                // The joint, as its parent sees it, stays where it was at rest.
                var joint = Rest(parent).Seeing(Rest(part.Bone)).Within(ragdoll.Place(parent)!.Value);
                var gap = Vector3.Distance(joint.Position, place.Position);
                // While the figure tumbles in the first five seconds a joint may stretch by 15 cm;
                // after that it must be within 3.
                Assert.True(gap < (i < 300 ? 0.15f : 0.03f), $"{part.Bone} is off by {gap} in step {i}");
            }
        }
        Assert.True(ragdoll.IsAtRest);
        Assert.True(ragdoll.Middle.Y < 0.4f);
        foreach (var side in (string[])["_l", "_r"])
        {
            var thigh = ragdoll.Place("thigh" + side)!.Value;
            // The shin's upward axis as the thigh sees it. The figure faces -Z, so a knee bent the
            // right way tips this axis towards -Z; a positive Z means the foot has come forward.
            // 0.25 allows about 14 degrees.
            var forward = Vector3.Transform(Vector3.UnitY, thigh.Seeing(ragdoll.Place("shin" + side)!.Value).Rotation).Z;
            Assert.True(forward < 0.25f, $"the knee{side} bends forward by {forward}");
        }

        ragdoll.GetUp(0.5f);
        // 15 frames are 0.25 s, half of the time given to GetUp, so the weight is near one half.
        // Another 30 pass the end, where it must be exactly 0.
        Frames(15);
        Assert.InRange(ragdoll.Weight, 0.3f, 0.7f);
        Frames(30);
        Assert.Equal(0, ragdoll.Weight);
        // A second fall must start from the standing pose, not from where the parts last lay:
        // after five frames the middle is still high.
        ragdoll.Fall(Rest, Now, default);
        Frames(5);
        Assert.True(ragdoll.Middle.Y > 0.8f);

        BonePlace Rest(string bone) => new(Bones[bone], Quaternion.Identity);
        BonePlace Now(string bone) => Rest(bone).Within(new(figure.Transform.Position, figure.Transform.Rotation));
    }
}
