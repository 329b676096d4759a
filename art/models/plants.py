"""Trees, bushes and what else grows as a solid thing."""
from catalogue import model
from toy import ball, tube

BARK = ("#7A4526", "#B97A45")
LEAVES = [("#1F9447", "#7FD843"), ("#279B41", "#9BE34C"), ("#2FA53E", "#B4EC58")]  # low, middle, high balls
PINK = [("#E0568B", "#FF9DBB"), ("#EA6797", "#FFB3C9"), ("#F27BA6", "#FFCBD8")]
ORANGE = [("#E0702A", "#FFB347"), ("#E87F2C", "#FFC459"), ("#F0902F", "#FFD470")]


def trunk(height, radius):
    profile = [(1.75, 0), (1.2, .14), (.95, .4), (.85, 1)]
    return tube([(0, 0, height * z) for _, z in profile], [radius * r for r, _ in profile], BARK, sides=9)


def crown(balls, leaves):
    """Balls (x, y, z, radius, tone) with soft lumps."""
    return [ball(r, leaves[tone], squash=.92, lumps=.16, pitch=2.1, seed=i).at(x, y, z)
            for i, (x, y, z, r, tone) in enumerate(balls)]


def tree(leaves):
    return [trunk(1.6, .24)] + crown([
        (0, 0, 2.25, 1.08, 1), (.82, .28, 1.95, .72, 0), (-.78, .34, 2.0, .74, 0), (-.28, -.74, 1.85, .68, 0),
        (.56, -.5, 2.5, .58, 1), (-.05, .1, 3.15, .8, 2)], leaves)


def bush(leaves):
    return crown([(0, 0, .5, .62, 2), (.55, .12, .3, .44, 1), (-.52, .16, .33, .46, 1), (-.1, -.42, .28, .4, 0),
                  (.32, -.3, .5, .34, 1)], leaves)


for suffix, leaves in ("", LEAVES), ("_pink", PINK), ("_orange", ORANGE):
    model("tree" + suffix)(lambda leaves=leaves: tree(leaves))
    model("bush" + suffix)(lambda leaves=leaves: bush(leaves))
