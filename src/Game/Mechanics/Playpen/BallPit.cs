/*
 * Moves balls in a round pit in small fixed steps. Go collects time and calls Move for each full
 * step, Move calls KeepApart to undo overlaps, and only then are the places copied to the nodes.
 * The width is measured from the middle to the wall and must be larger than a ball's radius.
 */
using System.Numerics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Mechanics;

/// <summary>Lets balls of one size fall, roll and lie on each other between round walls.</summary>
sealed class BallPit(float width, float radius)
{
    const float Step = 1 / 120f;
    const float Gravity = 16;
    const float Drag = 3;
    const int Corrections = 5;

    readonly List<Ball> _balls = [];
    float _due;

    /// <summary>They lie as if they had been poured in.</summary>
    public void Pour(IEnumerable<Node> balls)
    {
        foreach (var ball in balls)
        {
            // Counts on from balls already there. Each starts one radius higher and 2.4 radians
            // further round than the last, so that no two share a place.
            int number = _balls.Count;
            var (sin, cos) = MathF.SinCos(2.4f * number + 0.9f);
            _balls.Add(new(ball) { Place = new(0.4f * width * sin, (1 + number) * radius, 0.4f * width * cos) });
        }
        // Two seconds are worked through at once, for all balls in the pit.
        Go(2, default);
    }

    public void Remove(Node ball) => _balls.RemoveAll(other => other.Node == ball);

    /// <summary>Time goes on, and something may pull all of them aside.</summary>
    public void Go(float seconds, Vector3 pull)
    {
        // The remainder stays in _due. A call with 0.02 seconds makes 2 steps and carries about
        // 0.0033 over.
        for (_due += seconds; _due >= Step; _due -= Step)
            Move(pull);
        foreach (var ball in _balls)
            ball.Node.Position = ball.Place;
    }

    void Move(Vector3 pull)
    {
        foreach (var ball in _balls)
        {
            ball.Speed = (ball.Speed + Step * (pull - new Vector3(0, Gravity, 0))) * (1 - Drag * Step);
            ball.Before = ball.Place;
            ball.Place += ball.Speed * Step;
        }
        // Parting one pair can push a ball into another, so it is repeated.
        for (int i = 0; i < Corrections; i++)
            KeepApart();
        // Taken from the way really covered, so that a ball stopped by floor, wall or neighbour
        // loses that speed.
        foreach (var ball in _balls)
            ball.Speed = (ball.Place - ball.Before) / Step;
    }

    void KeepApart()
    {
        for (int i = 0; i < _balls.Count; i++)
        for (int j = 0; j < i; j++)
        {
            var way = _balls[i].Place - _balls[j].Place;
            float distance = way.Length();
            // Balls in the very same place have no direction to part in, and would divide by zero.
            if (distance >= 2 * radius || distance == 0)
                continue;
            // Each takes half the overlap: with radius 0.2 and distance 0.3 both move by 0.05 and
            // end 0.4 apart.
            var push = way * (radius / distance - 0.5f);
            _balls[i].Place += push;
            _balls[j].Place -= push;
        }
        foreach (var ball in _balls)
        {
            var (x, z) = (ball.Place.X, ball.Place.Z);
            // Below 1 only beyond the wall. The tiny minimum keeps a ball in the middle from
            // dividing by zero.
            float inside = MathF.Min(1, (width - radius) / MathF.Max(MathF.Sqrt(x * x + z * z), 1e-6f));
            ball.Place = new(x * inside, MathF.Max(radius, ball.Place.Y), z * inside);
        }
    }

    sealed class Ball(Node node)
    {
        public readonly Node Node = node;
        public Vector3 Place;
        public Vector3 Before;
        public Vector3 Speed;
    }
}
