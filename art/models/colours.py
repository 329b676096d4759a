"""The colours that belong together: each from foot to top."""
BARK = ("#7A4526", "#B97A45")
BLUE = ("#1E78C9", "#6FCBF7")
CLAY = ("#C2562B", "#F59560")
COAL = ("#10131F", "#2B3350")
CREAM = ("#E3CDA6", "#FFF6DF")
DARK = ("#26324A", "#4A5C7C")
FRAME = ("#96592C", "#C98447")
GOLD = ("#F59A12", "#FFD94A")
GREEN = ("#279B41", "#9BE34C")
LINEN = ("#E6D6C8", "#FFFFFF")
ORANGE = ("#F0641A", "#FF9A3C")
RED = ("#C4262E", "#FF5A4A")
SLAB = ("#71809C", "#DCE4EE")
STONE = ("#55668A", "#C9D5E2")
TEAL = ("#12808C", "#3FC9C4")
WHITE = ("#BFD0E4", "#FFFFFF")
WOOD = ("#D08A45", "#F4BE74")
YELLOW = ("#FFB92E", "#FFE680")

# Three tones for the low, middle and high balls of a crown.
LEAVES = [("#1F9447", "#7FD843"), GREEN, ("#2FA53E", "#B4EC58")]
PINK = [("#E0568B", "#FF9DBB"), ("#EA6797", "#FFB3C9"), ("#F27BA6", "#FFCBD8")]
AUTUMN = [("#E0702A", "#FFB347"), ("#E87F2C", "#FFC459"), ("#F0902F", "#FFD470")]
